using Zeza.Engine;

namespace Zeza_Common.Quilrane.Level_13.Puzzle_1;

/// <summary>A flask of the lamps. Its children are the places for drops, from its bottom up.</summary>
public sealed class Flasks : Component
{
    readonly List<ColorTriangle> drops = [];

    /// <summary>The colour that each place asks for.</summary>
    public List<int> colorCode = [];

    /// <summary>Its mouth.</summary>
    public required SceneObject outerPoint;

    /// <summary>Is shown while it is the chosen one.</summary>
    public required SceneObject glow;

    public IReadOnlyList<ColorTriangle> colorTriangles => drops;

    public bool IsFull => drops.Count == colorCode.Count;

    /// <summary>Takes a drop, and gives the place that it falls to.</summary>
    internal SceneObject Take(ColorTriangle drop)
    {
        drop.isFixed = true;
        drops.Add(drop);
        return Object.Children[drops.Count - 1];
    }

    internal bool winCheck() => drops.Select(drop => drop.colorCode).SequenceEqual(colorCode);

    internal void resetFlask() => drops.Clear();

    public override IEnumerable<string> Check()
    {
        if (Object.Children.Count != colorCode.Count) yield return $"there are {Object.Children.Count} places for {colorCode.Count} colours";
    }
}
