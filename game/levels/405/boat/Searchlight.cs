using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_405;

/// <summary>Keeps a beam on the boat, and lets the rocks near it come out of the dark.</summary>
public sealed class Searchlight : Component
{
    // Rocks are clear up to one distance from the boat and faint from the other on, in canvas units.
    const float Near = 90, Far = 230, Faint = 0.14f;

    public required Beam Beam;
    public required Vec Lamp;
    public required SceneObject Boat, Rocks;

    protected override void OnFrame()
    {
        Beam.Points = [Lamp, Boat.At];
        foreach (var rock in Rocks.Children)
            rock.Alpha = float.Lerp(1, Faint, Math.Clamp((Vec.Distance(rock.At, Boat.At) - Near) / (Far - Near), 0, 1));
    }
}
