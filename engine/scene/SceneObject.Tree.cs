namespace Zeza.Engine;

public sealed partial class SceneObject
{
    readonly List<SceneObject> children = [];
    SceneObject? parent;

    public SceneObject? Parent => parent;

    /// <summary>The objects below this one; a later one is drawn in front.</summary>
    public IReadOnlyList<SceneObject> Children => children;

    /// <summary>The place among its siblings, 0 being drawn first; a number beyond the end means the last.</summary>
    public int Index
    {
        get => Siblings.IndexOf(this);
        set
        {
            if (Destroyed) return;
            var siblings = Siblings;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
        }
    }

    public void ToFront() => Index = int.MaxValue;
    public void ToBack() => Index = 0;

    List<SceneObject> Siblings => parent?.children ?? Scene.roots;

    /// <summary>Hangs the object under another one, as its last child; it stays where it is seen, or keeps its local place, turn and scale.</summary>
    public void SetParent(SceneObject? newParent, bool stay = true)
    {
        if (Destroyed || newParent == parent && newParent is not null) return;
        if (newParent is not null && newParent.IsBelow(this)) throw new InvalidOperationException($"{newParent} lies below {this}");
        var (at, turn, scale) = (WorldAt, WorldTurn, WorldScale);
        Siblings.Remove(this);
        parent = newParent;
        if (newParent is not null && newParent.Scene != Scene) Adopt(newParent.Scene);
        Siblings.Add(this);
        if (stay) (WorldAt, WorldTurn, WorldScale) = (at, turn, scale);
        if (Live) Lifecycle.Refresh(this);
    }

    /// <summary>Whether this is the other object or lies somewhere below it.</summary>
    public bool IsBelow(SceneObject other)
    {
        for (var at = this; at is not null; at = at.parent)
            if (ReferenceEquals(at, other)) return true;
        return false;
    }

    /// <summary>Whether this is drawn later than the other object, and so covers it.</summary>
    public bool IsInFrontOf(SceneObject other) => FrontFirst.Compare(this, other) < 0;

    /// <summary>The child or grandchild at a path of names, hidden or not, or none.</summary>
    public SceneObject? Find(string path)
    {
        SceneObject? at = this;
        foreach (string name in path.Split('/')) at = at?.children.Find(c => c.Name == name || c.Id == name);
        return at;
    }

    internal void LeaveTree() => Siblings.Remove(this);
}
