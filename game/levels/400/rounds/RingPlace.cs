using Zeza.Engine;

namespace Zeza.Common.Zeza_Level_QZ_05;

/// <summary>A point of a round board: one of twelve around a ring, counted clockwise from the top; ring 0 is the innermost, -1 the middle.</summary>
public readonly record struct RingPlace(int Around, int Ring)
{
    public const int RingSize = 12;

    public bool IsMiddle => Ring < 0;

    public static RingPlace Of(Vec written) => new((int)written.X, (int)written.Y);

    /// <summary>The place so many steps around and outwards.</summary>
    public RingPlace Moved(int around, int outwards = 0) => new((Around + around + RingSize) % RingSize, Ring + outwards);
}
