using Zeza.Engine;

namespace Zeza_Common.Bubbles;

/// <summary>What the bubble games sound like.</summary>
public sealed class BubbleSounds : Component
{
    public required Clip Shot, Swap, Bounce, Landing, Drop, Warning, Lost;

    /// <summary>From the lowest note to the highest.</summary>
    public List<Clip> Pops = [];

    public void Play(Clip clip, float volume = 1) => Stage.Mixer.Play(clip, volume: volume);

    /// <summary>The note of a group's ball with this number.</summary>
    public void Pop(int number) => Play(Pops[Math.Min(number, Pops.Count - 1)], number < Pops.Count ? 0.7f : 0.25f);

    public override IEnumerable<string> Check() => Pops.Count == 0 ? ["expected a sound for pops"] : [];
}
