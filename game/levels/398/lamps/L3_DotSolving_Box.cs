using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_398.DotSolving;

/// <summary>A box of the lamp board.</summary>
public sealed class L3_DotSolving_Box : Component
{
    /// <summary>One dot for each move, shown while that move is unused.</summary>
    public List<SceneObject> InnerPoints = [];

    public List<L3_DotSolving_Point> PossiblePoints = [];

    /// <summary>The lamps that it feeds shine in its colour.</summary>
    public Colour Colour;

    /// <summary>Shows that it is selected.</summary>
    public required SceneObject Halo;

    public void Show(int movesLeft, bool selected)
    {
        Halo.Shown = selected;
        foreach (var (place, dot) in InnerPoints.Index()) dot.Shown = place < movesLeft;
    }
}
