using Zeza.Engine;

namespace Zeza.ExtraPuzzle_2;

/// <summary>Stands below a column, outside of what turns, and looks up through it.</summary>
public sealed class rayPoint : Component
{
    const float Reach = 15;

    /// <summary>The column's pieces, each with the slot it falls to.</summary>
    public IEnumerable<(Colors Piece, Point Slot)> getData() => Above<Colors>(Colors.Layer).Zip(Above<Point>(Point.Layer));

    IEnumerable<T> Above<T>(int layer) where T : class =>
        Stage.Physics.RayAll(Object.WorldAt, Vec.Up, Reach, Physics.Mask(layer)).Select(hit => hit.Object.Get<T>()).OfType<T>();
}
