using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>How a page comes and goes over another: the room darkens, the furniture rises, the music stands back. Showing its object opens it.</summary>
public sealed class Furniture : Component
{
    const float Rise = 40, Small = 0.92f;

    public SceneObject? Shade;
    public required SceneObject Page;
    public float SecondsToClose = 0.18f;

    /// <summary>Raised when it has gone.</summary>
    public SceneEvent OnClosed = new();

    Vec place;
    bool isInFrontOfMusic;
    Sequence? motion;

    /// <summary>On its way out; nothing on it can be used any more.</summary>
    public bool Closing { get; private set; }

    protected override void OnCreated()
    {
        place = Page.At;
        if (Page.Get<Group>() is null) Page.Add<Group>();
    }

    protected override void OnEnabled()
    {
        isInFrontOfMusic = Stage.Find.First<BaseLevelManager>() is null; // A level lowers its own.
        if (isInFrontOfMusic) Stage.Mixer.InFrontOfMusic++;
        Page.At = place - new Vec(0, Rise);
        Page.Scale = Vec.One * Small;
        Page.Alpha = 1;
        PageSounds.Play("panel_opens");
        Begin(closing: false)
            .Next(Page.MoveLocalTo(place, 0.28f).With(Ease.OutBack)).Beside(Page.ScaleTo(1, 0.28f).With(Ease.OutBack));
        if (Shade.Alive() is not { } shade) return;
        shade.Alpha = 0;
        motion!.Beside(shade.FadeTo(1, 0.15f));
    }

    protected override void OnDisabled()
    {
        if (isInFrontOfMusic) Stage.Mixer.InFrontOfMusic--;
        motion?.Kill();
        Closing = false;
    }

    /// <summary>Shows it, also when it is just closing.</summary>
    public void Open()
    {
        if (Closing) motion!.Finish();
        Object.Show();
    }

    public void Close()
    {
        if (Closing) return;
        if (!Active)
        {
            Object.Hide();
            return;
        }
        PageSounds.Play("panel_closes");
        var leaving = Begin(closing: true).Next(Page.MoveLocalTo(place - new Vec(0, Rise), SecondsToClose).With(Ease.InQuad))
            .Beside(Page.ScaleTo(Small, SecondsToClose).With(Ease.InQuad)).Beside(Page.FadeTo(0, SecondsToClose).With(Ease.InQuad));
        if (Shade.Alive() is { } shade) leaving.Beside(shade.FadeTo(0, SecondsToClose));
        leaving.Then(() =>
        {
            Object.Hide();
            OnClosed.Raise();
        });
    }

    Sequence Begin(bool closing)
    {
        motion?.Kill();
        Closing = closing;
        Page.Get<Group>()!.Interactable = !closing;
        Get<PageKeys>()?.Hears = !closing;
        motion = this.Sequence();
        motion.InRealTime();
        return motion;
    }
}
