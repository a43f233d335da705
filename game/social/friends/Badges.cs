using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The red dots that tell how much waits.</summary>
public static class Badges
{
    /// <summary>Writes a count on the label of each; at 0 they are hidden.</summary>
    public static void Show(int count, params IEnumerable<SceneObject> badges)
    {
        foreach (var badge in badges)
        {
            badge.Shown = count > 0;
            foreach (var child in badge.Children) child.Get<Label>()?.Text = $"{count}";
        }
    }
}
