using Zeza.Engine;

namespace Zeza_Common.Bubbles;

/// <summary>What the bubble games sound like.</summary>
public sealed class BubbleSounds : Component
{
    public required Clip Shot, Swap, Bounce, Landing, Warning, Lost;

    /// <summary>From the lowest note to the highest.</summary>
    public List<Clip> Pops = [];

    public void Play(Clip clip, float volume = 1) => Stage.Mixer.Play(clip, volume: volume);

    /// <summary>The more balls burst together, the higher is their note.</summary>
    public void Pop(int balls) => Play(Pops[Math.Min(balls, Pops.Count) - 1], 0.7f);

    public override IEnumerable<string> Check() => Pops.Count == 0 ? ["expected a sound for pops"] : [];
}
