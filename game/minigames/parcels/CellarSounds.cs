using Zeza.Engine;

namespace Zeza_Common.VoviDidud;

/// <summary>The board's voices; each has one clip.</summary>
public sealed class CellarSounds : Component
{
    public required AudioManager boxDestroySound, BombBlastSound, boxDropSound, magnetSound, MagnetSwitchSound, boxfallSound;
    public required AudioManager SlideSound, LandingSound, ClockSound, LossSound;
}
