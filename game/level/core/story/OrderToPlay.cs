using Zeza.Engine;

namespace Zeza_Common;

/// <summary>One dialogue of a cut-scene: who speaks its lines.</summary>
public sealed class OrderToPlay
{
    public string Name = "";

    /// <summary>For each line the number of the character who speaks it.</summary>
    public int[] OrderOfValueToPlay = [];

    // Keys of the level's script that are saved when it begins and when it is over.
    public string? StartingSave;
    public string? EndingSave;

    public bool HasCompleteEvent;
    public SceneEvent OnComplete = new();
}
