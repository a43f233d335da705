using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A step of several parts that may be done in any order, such as pieces dragged into a frame.</summary>
public sealed class MultipleDragCheck
{
    [Unique]
    public string name = "";

    /// <summary>For each part whether it is done. They fill up from the first, whichever piece it was.</summary>
    public bool[] processList = [];

    /// <summary>How many parts are done.</summary>
    public int count;

    public SceneEvent onAllProcessDone = new();

    internal bool IsDone => count >= processList.Length;

    /// <summary>What the level's record keeps of the next part.</summary>
    internal string NextKey => $"{name}{count}is Done";

    internal void DoNext() => processList[count++] = true;
}
