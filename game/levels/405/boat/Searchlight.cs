using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_405;

/// <summary>Keeps a beam on the boat, and lights the rocks near it.</summary>
public sealed class Searchlight : Component
{
    // Rocks are lit up to one distance from the boat and dark from the other on, in canvas units.
    const float Near = 90, Far = 230;

    // How much longer the beam is than its way, so that its round end lies around the boat.
    const float Beyond = 1.12f;

    /// <summary>Is drawn pointing right, with its pivot in the lamp.</summary>
    public required SceneObject Beam;

    /// <summary>The rocks are dark, each with its lit look on top.</summary>
    public required SceneObject Boat, Rocks;

    protected override void OnFrame()
    {
        var way = Boat.At - Beam.At;
        (Beam.Turn, Beam.Scale) = (way.Angle, new Vec(way.Length * Beyond / Beam.Size.X, 1));
        foreach (var rock in Rocks.Children)
            rock.Children[0].Alpha = 1 - Math.Clamp((Vec.Distance(rock.At, Boat.At) - Near) / (Far - Near), 0, 1);
    }
}
