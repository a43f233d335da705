namespace Zeza_Common;

/// <summary>Something that can be dropped on an animated object to start a step there.</summary>
public interface IUsable
{
    /// <summary>What kind of thing it is, for the steps that wait for one.</summary>
    int UniqueID { get; }

    /// <summary>Whether the player holds it: what wasn't pulled out can't be dropped, wherever the finger is.</summary>
    bool IsHeld { get; }

    /// <summary>The step has taken it.</summary>
    void OnUsed();

    /// <summary>The step is over.</summary>
    void OnUseCompleted() { }
}
