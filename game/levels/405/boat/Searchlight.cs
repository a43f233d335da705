using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_405;

/// <summary>Keeps a beam on the boat, and lets the rocks near it come out of the dark.</summary>
public sealed class Searchlight : Component
{
    // Rocks are clear up to one distance from the boat and faint from the other on, in canvas units.
    const float Near = 90, Far = 230, Faint = 0.12f;

    // How much longer the beam is than its way, so that its round end lies around the boat.
    const float Beyond = 1.12f;

    /// <summary>Is drawn pointing right, with its pivot in the lamp.</summary>
    public required SceneObject Beam;

    public required SceneObject Boat, Rocks;

    protected override void OnFrame()
    {
        var way = Boat.At - Beam.At;
        (Beam.Turn, Beam.Scale) = (way.Angle, new Vec(way.Length * Beyond / Beam.Size.X, 1));
        foreach (var rock in Rocks.Children)
            rock.Alpha = float.Lerp(1, Faint, Math.Clamp((Vec.Distance(rock.At, Boat.At) - Near) / (Far - Near), 0, 1));
    }
}
