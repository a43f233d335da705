using System.Globalization;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Counts the taps that find nothing in a hidden-object game; after a few of them the player has to wait.</summary>
public sealed class HiddenGameClickBlocker : Component, IClickable
{
    const int MostMisses = 5;
    const float SamePlace = 50, ClosingSeconds = 0.2f;

    double waitEnds;

    public bool CanTouch = true;

    /// <summary>Whether sparks or a star show the miss.</summary>
    public bool ShowParticleEffect;

    /// <summary>The misses since the last wait.</summary>
    public int TouchCount;

    public SceneObject TooManyClickPanel = null!;

    /// <summary>The seconds left to wait.</summary>
    public Label Text = null!;

    /// <summary>How long the player waits, in seconds.</summary>
    public float WaitTime = 5;

    public Particles? ClickEffect;
    public Picture? Stars;

    /// <summary>How many misses are left.</summary>
    public Label? CountText;

    /// <summary>One for each miss that is left: it closes with it.</summary>
    public List<SceneObject> Eyes = [];

    public SceneEvent OnMissed = new();

    public Tween? StarShowHide { get; private set; }
    public AudioManager? AudioManager;

    void IClickable.OnClick(PointerEvent e)
    {
        if (!CanTouch || e.Touches > 1 || Vec.Distance(e.At, e.PressedAt) > SamePlace) return;
        AudioManager.Alive()?.StartPlayingAudio(2);
        if (ShowParticleEffect) Spark(e.World);
        else Refuse(e.World);
        TouchCount++;
        SetCountText();
        OnMissed.Raise();
        if (TouchCount < MostMisses) return;
        TouchCount = 0;
        OnTooManyClick();
    }

    void Spark(Vec place)
    {
        if (ClickEffect.Alive() is not { } effect) return;
        effect.Object.WorldAt = place;
        effect.Play();
    }

    // Not in here, the star says, and shakes its head.
    void Refuse(Vec place)
    {
        if (Stars.Alive() is not { } star) return;
        StarShowHide?.Kill();
        star.Object.Show();
        (star.Object.WorldAt, star.Object.Turn) = (place, 0);
        star.Colour = star.Colour.WithAlpha(0);
        StarShowHide = star.Sequence().Next(Fade(1)).Beside(star.Object.ShakeTurn(12, 0.35f, swings: 3)).Next(Fade(0)).Call(star.Object.Hide);

        Tween Fade(float alpha) => star.Tween(() => star.Colour, v => star.Colour = v, star.Colour.WithAlpha(alpha), 0.25f);
    }

    /// <summary>Lets the player wait, also when he leaves the game meanwhile.</summary>
    public void OnTooManyClick()
    {
        CanTouch = false;
        waitEnds = Stage.Time.Now + WaitTime;
        TooManyClickPanel.Show();
        After(WaitTime + 0.1f, CanTryAgain);
    }

    protected override void OnFrame()
    {
        double left = waitEnds - Stage.Time.Now;
        if (left > 0) Text.Text = ((int)left + 1).ToString(CultureInfo.InvariantCulture);
    }

    public void CanTryAgain()
    {
        CanTouch = true;
        TouchCount = 0;
        SetCountText();
        TooManyClickPanel.Hide();
    }

    public void SetCountText()
    {
        int left = MostMisses - TouchCount;
        CountText.Alive()?.Text = left.ToString(CultureInfo.InvariantCulture);
        foreach (var (place, eye) in Eyes.Index()) SetOpen(eye, place < left);
    }

    static void SetOpen(SceneObject eye, bool value)
    {
        if (value) eye.Show();
        else if (eye.Shown) eye.ScaleTo(new Vec(1, 0), ClosingSeconds).Then(() =>
        {
            eye.Hide();
            eye.Scale = Vec.One;
        });
    }
}
