namespace Zeza.Engine;

/// <summary>While shown, swallows every press on what lies behind it, also those that scripts ask for each frame; without a size it covers the whole screen.</summary>
public sealed class Blocker : Component
{
    static readonly PerRun<int> covering = new(() => 0);

    bool covers;

    /// <summary>Whether the whole screen is covered now: whoever waits for the player's deeds has to wait.</summary>
    public static bool CoversScreen => covering.Value > 0;

    protected override void OnEnabled()
    {
        if (covers = Object.Size == Vec.Zero) covering.Value++;
    }

    protected override void OnDisabled()
    {
        if (covers) covering.Value--;
    }
}
