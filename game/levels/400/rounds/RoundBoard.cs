using Zeza.Engine;

namespace Zeza.Common.Zeza_Level_QZ_05;

/// <summary>One round board of "The Evening Round": its rings, hedges and patrols, and where the pieces stand on it.</summary>
public sealed class Manager : Component
{
    public required SceneObject player;

    /// <summary>Of each ring, from the innermost.</summary>
    public List<float> Radii = [];

    // Around, and ring.
    public Vec Start;
    public List<Vec> Walls = [];

    public List<Patrol> arrows1 = [];

    public bool IsOpen(RingPlace place) => place.Ring < Radii.Count && !Walls.Exists(wall => RingPlace.Of(wall) == place);

    /// <summary>Whether a patrol ends its next step where the figure does, or passes it on the way.</summary>
    public bool Meets(RingPlace from, RingPlace to, int moves) =>
        Crosses(from, to, moves) || arrows1.Exists(patrol => patrol.After(moves + 1) == to);

    /// <summary>Whether a patrol passes the figure on the way.</summary>
    public bool Crosses(RingPlace from, RingPlace to, int moves) =>
        arrows1.Exists(patrol => patrol.After(moves) == to && patrol.After(moves + 1) == from);

    internal Vec PointOf(RingPlace place) => Vec.Up.Turned(-360f * place.Around / RingPlace.RingSize) * RadiusOf(place);

    /// <summary>Sets the pieces part of the way through a move.</summary>
    internal void Pose(RingPlace from, RingPlace to, int moves, float share)
    {
        Put(player, from, to, share);
        player.Turn = 0;
        foreach (var patrol in arrows1) Put(patrol.Piece, patrol.After(moves), patrol.After(to.IsMiddle ? moves : moves + 1), share);
    }

    // Pieces swing about the middle, and face along their ring.
    void Put(SceneObject piece, RingPlace from, RingPlace to, float share)
    {
        float around = from.Around + share * MathF.IEEERemainder(to.Around - from.Around, RingPlace.RingSize);
        piece.Turn = -360 * around / RingPlace.RingSize;
        piece.At = Vec.Up.Turned(piece.Turn) * float.Lerp(RadiusOf(from), RadiusOf(to), share);
    }

    float RadiusOf(RingPlace place) => place.IsMiddle ? 0 : Radii[place.Ring];
}
