using System.Collections;

namespace Zeza_Common;

/// <summary>A row of a level's script.</summary>
/// <param name="Name">By which the scene calls the step, or nothing.</param>
/// <param name="Key">What the level's record keeps of it, or nothing.</param>
/// <param name="SavesKey">Whether the step itself keeps the key; otherwise the scene, a puzzle or a hint does.</param>
/// <param name="Now">What happens when the step is done.</param>
/// <param name="Replay">What brings the scene to the state after it when the level is opened again; none means what lasts of <paramref name="Now"/>.</param>
public sealed record Step(string Name, string Key, bool SavesKey, Action[] Now, Action[]? Replay)
{
    /// <summary>Asked first; after a no nothing happens, and no key is kept. For steps that come only once, or only after others.</summary>
    public Func<bool>? If { get; init; }

    /// <summary>What takes time after that. A level that is left meanwhile begins this again, and nothing else of the step.</summary>
    public Func<IEnumerator>? Routine { get; init; }

    /// <summary>Nothing calls it or keeps its key, and that is meant.</summary>
    public bool IsSpare { get; internal init; }

    /// <summary>Whether a level that is opened without the step's key does the step if it may.</summary>
    internal bool CatchesUp { get; init; }

    /// <summary>A step that only keeps its name as a key.</summary>
    public static implicit operator Step(string name) => new(name, name, true, [], []);
}
