using Zeza.Engine;

namespace Zeza.Common.Zeza_Level_QZ_19;

/// <summary>A hatch of the message tubes.</summary>
public sealed class Portels : Component
{
    /// <summary>The capsule that this hatch calls.</summary>
    public required Player player;

    /// <summary>From where it can be reached.</summary>
    public List<Portels> connectionPortels = [];

    /// <summary>For each of these the way from here to there: the capsule goes through it backwards.</summary>
    [AsLongAs(nameof(connectionPortels))]
    public List<AllPoints> allPoints = [];

    /// <summary>The capsule leaves the board here.</summary>
    public bool Finish;
}
