/*
 * Flips the setting in SoundManager, whose setter stores it and switches the music, then chooses
 * the icon by reading the setting back, at the start as after each toggle.
 */
using Zeza.Engine;

namespace Zeza_Common.Earned_Coins.P11;

/// <summary>The switch for the road's sound.</summary>
public sealed class SoundButton : Component
{
    public required SoundManager Sounds;
    public required Picture Icon;
    public required Image soundButtonEnabled, soundButtonDisabled;

    protected override void OnStarted() => ShowSetting();

    public void ToggleSoundButton()
    {
        Sounds.soundEnabled = !Sounds.soundEnabled;
        ShowSetting();
    }

    void ShowSetting() => Icon.Image = Sounds.soundEnabled ? soundButtonEnabled : soundButtonDisabled;
}
