using Zeza.Engine;

namespace Zeza_Common.Earned_Coins.P11;

/// <summary>The road's sounds and its music, which this game's own switch silences.</summary>
public sealed class SoundManager : Component
{
    const string soundSetting = "SoundSettings";

    public required SoundSource music, Effects;
    public required Clip dragSound, turnSound, moveTileSound, refusalSound, pathCompletedSound, hintSound, scoreSound, goalSound;

    /// <summary>The lake, and what stirs there.</summary>
    public List<SoundSource> place = [];

    /// <summary>A note for each star, each higher than the last.</summary>
    public required List<Clip> starSounds;

    public bool soundEnabled
    {
        get => Stage.Prefs.Int(soundSetting, otherwise: 1) != 0;
        set
        {
            Stage.Prefs.Set(soundSetting, value ? 1 : 0);
            foreach (var source in place.Append(music)) source.On = value;
        }
    }

    protected override void OnStarted() => soundEnabled = soundEnabled;

    public void PlaySound(Clip sound)
    {
        if (soundEnabled) Effects.PlayOneShot(sound);
    }

    public void PlayStar(int index) => PlaySound(starSounds[Math.Min(index, starSounds.Count - 1)]);
}
