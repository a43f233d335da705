using Zeza.Engine;

namespace Zeza_Common.Quilrane.Level_13.Puzzle_1;

/// <summary>A switch that lets one colour shine: for a while it shows where the drops of that colour belong.</summary>
public sealed class ColorButton : Component
{
    const float ShineSeconds = 5;

    public List<SceneObject> Depths = [];

    internal void onDepths()
    {
        CancelCalls(offDepths);
        Depths.ForEach(mark => mark.Show());
        After(ShineSeconds, offDepths);
    }

    internal void offDepths()
    {
        CancelCalls(offDepths);
        Depths.ForEach(mark => mark.Hide());
    }
}
