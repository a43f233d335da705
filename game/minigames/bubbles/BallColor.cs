using Zeza.Engine;

namespace Zeza_Common.Bubbles;

/// <summary>One ball, and how it moves when something happens to it. Once it is hidden, the pool may hand it out again.</summary>
public sealed class BallColor : Component
{
    /// <summary>What wobbles and bursts, while the object keeps its place.</summary>
    public required Picture Skin;
    public required Particles Splash;

    public BallColors Color { get; private set; }

    internal void Become(BallColors colour, BallLook look)
    {
        Stage.Tweens.KillOf(Object);
        Calm();
        Splash.Object.Hide();
        Color = colour;
        Skin.Image = look.Face;
        Splash.Colour = look.Splash;
        Object.At = Vec.Zero;
        Object.Scale = Vec.One;
        Object.Turn = 0;
        Object.Alpha = 1;
        Skin.Object.Alpha = 1;
        Object.Show();
    }

    internal void Appear(float delay)
    {
        Skin.Object.Scale = Vec.Zero;
        Skin.Object.ScaleTo(1, 0.25f).Delay(delay).With(Ease.OutBack);
    }

    /// <summary>Takes a new place at once, and is seen to glide there.</summary>
    internal void Settle(SceneObject parent, Vec at, float seconds)
    {
        var seen = Skin.Object.WorldAt;
        Calm();
        Object.SetParent(parent, stay: false);
        (Object.At, Skin.Object.WorldAt) = (at, seen);
        Skin.Object.MoveLocalTo(Vec.Zero, seconds).With(Ease.OutBack);
    }

    internal void Wobble(Vec push)
    {
        if (!Stage.Tweens.IsMoving(Skin.Object)) Skin.Object.Shake(() => Skin.Object.At, at => Skin.Object.At = at, push, 0.4f, swings: 3);
    }

    internal void Pop() => Object.Sequence()
        .Next(Skin.Object.ScaleTo(1.3f, 0.06f).With(Ease.OutQuad))
        .Call(() =>
        {
            Splash.Object.Show();
            Splash.Play();
        })
        .Next(Skin.Object.FadeTo(0, 0.05f)).Pause(Splash.Life).Then(Object.Hide);

    /// <summary>Goes without a pop, when a board is cleared away.</summary>
    internal void Vanish()
    {
        Calm();
        Skin.Object.ScaleTo(0, 0.18f).With(Ease.InBack).Then(Object.Hide);
    }

    void Calm()
    {
        Stage.Tweens.KillOf(Skin.Object);
        (Skin.Object.At, Skin.Object.Scale) = (Vec.Zero, Vec.One);
    }
}
