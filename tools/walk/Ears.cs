using Zeza.Engine;

namespace Zeza.Tools;

internal static class Ears
{
    /// <summary>Whether something sounds by this that didn't before; music and the air of the place don't count.</summary>
    public static bool Hears(this Stage stage, Action act)
    {
        var before = stage.Mixer.Playing.ToHashSet();
        act();
        return stage.Mixer.Playing.Any(sound => sound.Group is not (SoundGroup.Music or SoundGroup.Ambience) && !before.Contains(sound));
    }
}
