namespace Zeza.Engine;

/// <summary>Which of several colliders at one place answers first: that of the lowest depth, then the one that is drawn in front.</summary>
internal static class FrontFirst
{
    public static int Compare(Collider a, Collider b)
    {
        var (near, far) = (Sum(a.Object, o => o.Depth), Sum(b.Object, o => o.Depth));
        if (near != far) return near.CompareTo(far);
        int place = Compare(a.Object, b.Object);
        return place != 0 ? place : b.Sequence.CompareTo(a.Sequence);
    }

    /// <summary>Compares only when two things are drawn; 0 if that can't be told from their scenes.</summary>
    public static int Compare(SceneObject a, SceneObject b)
    {
        var (order, other) = (Sum(a, o => o.Order), Sum(b, o => o.Order));
        if (order != other) return other.CompareTo(order);
        return a.Scene == b.Scene ? PlaceInTree(b, a) : 0;
    }

    static float Sum(SceneObject? thing, Func<SceneObject, float> of)
    {
        float sum = 0;
        for (; thing is not null; thing = thing.Parent) sum += of(thing);
        return sum;
    }

    /// <summary>Compares when two things of a scene are drawn: parents first, then their children in order.</summary>
    static int PlaceInTree(SceneObject a, SceneObject b)
    {
        int level = (int)Sum(a, _ => 1), other = (int)Sum(b, _ => 1), below = level - other;
        for (; level > other; level--) a = a.Parent!;
        for (; other > level; other--) b = b.Parent!;
        if (ReferenceEquals(a, b)) return below;
        while (!ReferenceEquals(a.Parent, b.Parent)) (a, b) = (a.Parent!, b.Parent!);
        return a.Index.CompareTo(b.Index);
    }
}
