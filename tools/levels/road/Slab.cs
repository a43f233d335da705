namespace Zeza.Tools.LakeRoad;

internal enum SlabShape : byte { None, Straight, Bend, Sheep, Garage, Landing }

internal enum SlabKind : byte { Sliding, Turning, Fixed }

/// <summary>What lies in a cell of the road's board. Sides and turns count quarters, counter-clockwise from the right.</summary>
internal readonly record struct Slab(SlabShape Shape, byte Turns = 0, SlabKind Kind = SlabKind.Sliding, bool Star = false)
{
    public bool IsEmpty => Shape == SlabShape.None;
    public bool IsRoad => Shape is SlabShape.Straight or SlabShape.Bend;
    public bool Slides => !IsEmpty && Kind != SlabKind.Fixed;
    public int Code => (int)Shape | Turns << 3 | (int)Kind << 5 | (Star ? 128 : 0);

    /// <summary>A bit for each side at which its road ends.</summary>
    public int Ends => Shape switch
    {
        SlabShape.Straight => 0b0101 << Turns,
        SlabShape.Bend => 1 << Turns | 1 << (Turns + 1) % 4,
        SlabShape.Garage or SlabShape.Landing => 1 << Turns,
        _ => 0,
    };

    /// <summary>After a tap.</summary>
    public Slab Turned => this with { Turns = (byte)(Shape == SlabShape.Straight ? 1 - Turns : (Turns + 3) % 4) };

    public static Slab Joining(int side, int other) => (side + other) % 2 == 0
        ? new Slab(SlabShape.Straight, (byte)(side % 2))
        : new Slab(SlabShape.Bend, (byte)((side + 1) % 4 == other ? side : other));

    /// <summary>How many taps give it the ends of another; none if no number does.</summary>
    public int? TapsTo(Slab wanted) =>
        Shape != wanted.Shape ? null
        : Turns == wanted.Turns ? 0
        : Kind != SlabKind.Turning ? null
        : Shape == SlabShape.Straight ? 1 : (Turns - wanted.Turns + 4) % 4;
}
