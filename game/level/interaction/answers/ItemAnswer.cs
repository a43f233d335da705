using Zeza.Engine;

namespace Zeza_Common;

/// <summary>What is said when an item is tried where a sensible player will try it, in vain.</summary>
public sealed class ItemAnswer
{
    /// <summary>The kinds of items; none means any.</summary>
    public List<int> Items = [];

    /// <summary>Where they are tried: on these things or on something in them.</summary>
    public List<SceneObject> On = [];

    /// <summary>Or on these items in the bar.</summary>
    public List<int> OnItems = [];

    // It holds once the step of one clue is done, and until that of another is; -1 means no limit.
    public int After = -1;
    public int Until = -1;

    /// <summary>The key of the text.</summary>
    public required string Says;

    /// <summary>It is said of a whole close-up, not only of something in it.</summary>
    internal bool IsFor(int item, SceneObject view) => (Items.Count == 0 || Items.Contains(item)) && On.Exists(thing => thing == view || thing.Parent == view);

    internal bool IsFor(int item, SceneObject target, int? otherItem) =>
        (Items.Count == 0 || Items.Contains(item)) && (otherItem is { } other ? OnItems.Contains(other) : On.Exists(target.IsBelow));
}
