using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The porter's glove, which shows a move again and again until it is told to rest. Places are those of the world.</summary>
public sealed class Hand : Component
{
    /// <summary>The glove comes nearer to the eye: so its finger never points beside the place that it means.</summary>
    const float Lifted = 1.3f;

    /// <summary>Both have their place at the finger's tip.</summary>
    public required SceneObject Glove, Ring;

    Tween? showing;

    // It points at nothing while the player is asked something.
    protected override void OnFrame() => Glove.Shown = Ring.Shown = !EarnedCoinsPuzzleManager.IsCovered;

    public void Tap(Vec at) => Drag(at, at);

    public void Drag(Vec from, Vec to)
    {
        showing?.Kill();
        Object.Show();
        Object.WorldAt = from;
        Object.Alpha = 0;
        Glove.Scale = Vec.One * Lifted;
        Ring.Scale = Vec.Zero;
        var move = this.Sequence().Next(Object.FadeTo(1, 0.25f)).Next(Glove.ScaleTo(1, 0.3f).With(Ease.InQuad))
            .Next(Ring.ScaleTo(1, 0.25f).With(Ease.OutBack));
        if (from != to) move.Next(Object.MoveTo(to, 0.7f).With(Ease.InOutSine)).Pause(0.15f);
        showing = move.Next(Glove.ScaleTo(Lifted, 0.3f).With(Ease.OutQuad)).Beside(Ring.ScaleTo(0, 0.3f).With(Ease.InQuad))
            .Next(Object.FadeTo(0, 0.25f)).Then(() => Drag(from, to));
    }

    public void Rest()
    {
        if (showing is null) return;
        showing.Kill();
        showing = Object.FadeTo(0, 0.15f).Then(() =>
        {
            showing = null;
            Object.Hide();
        });
    }
}
