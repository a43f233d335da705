using Zeza.Engine;

namespace Zeza_Common;

static class ForGood
{
    /// <summary>A thing, and whatever holds nothing but it: to hide either is the same.</summary>
    public static IEnumerable<SceneObject> WithHolders(this SceneObject thing)
    {
        for (var place = thing; place is not null; place = place.Parent is { Children.Count: 1, Components.Count: 0 } holder ? holder : null)
            yield return place;
    }

    /// <summary>Hides what was taken or used up: it doesn't come back, whoever shows it.</summary>
    public static void HideForGood(this SceneObject thing)
    {
        thing.Allows = null;
        thing.Hide();
        thing.Allows = shown => !shown;
    }
}
