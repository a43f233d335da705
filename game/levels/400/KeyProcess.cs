using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_400;

/// <summary>A key out of reach, which blinks and rattles when it is tapped.</summary>
public sealed class KeyProcess : Component
{
    const float HalfBlink = 0.25f;

    bool isKeyPressed;
    Tween? blink;

    public required Picture keyImage;
    public required AudioManager audioManager;
    public Colour TargetColor = Colour.White, NormalColor = Colour.White;

    public void OnPressKey()
    {
        if (isKeyPressed || blink is { Done: false }) return;
        audioManager.StartPlayingAudio(0);
        Stage.Device.Vibrate();
        blink = Tint(TargetColor).Then(() => blink = Tint(NormalColor));
    }

    /// <summary>The key is free: taps no longer concern it.</summary>
    public void KeyPressed() => isKeyPressed = true;

    Tween Tint(Colour colour) => this.Tween(() => keyImage.Colour, now => keyImage.Colour = now, colour, HalfBlink);
}
