namespace Zeza.Engine;

/// <summary>Shows some of several objects, and hides the others.</summary>
public static class Several
{
    /// <summary>Shows the one at a place; -1 for none.</summary>
    public static void ShowOnly(this IEnumerable<SceneObject> things, int place)
    {
        foreach (var (index, thing) in things.Index()) thing.Shown = index == place;
    }

    /// <summary>Shows so many from the first on.</summary>
    public static void ShowFirst(this IEnumerable<SceneObject> things, int count)
    {
        foreach (var (index, thing) in things.Index()) thing.Shown = index < count;
    }
}
