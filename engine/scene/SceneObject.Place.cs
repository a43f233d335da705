using System.Numerics;

namespace Zeza.Engine;

public sealed partial class SceneObject
{
    /// <summary>So many units of the canvas are one unit of the world.</summary>
    public const float CanvasUnitsInWorld = 64;

    float turn;

    /// <summary>The place below the parent, in its units (canvas units, unless something above is scaled).</summary>
    public Vec At { get; set; }

    /// <summary>What lies at the same point is told apart by this: the lower depth answers first.</summary>
    public float Depth { get; set; }

    /// <summary>The turn in degrees, counter-clockwise, from 0 up to 360 and read back as it was set.</summary>
    public float Turn { get => turn; set => turn = Normal(value); }

    public Vec Scale { get; set; } = Vec.One;

    /// <summary>Turns about the lying axis, in degrees: at 90 the thing is seen from its edge, at 180 upside down.</summary>
    public float FlipX { get; set; }

    /// <summary>Turns about the upright axis, in degrees, as a card is turned over.</summary>
    public float FlipY { get; set; }

    /// <summary>Width and height of what is drawn or tapped, before scaling.</summary>
    public Vec Size { get; set; }

    /// <summary>Which point of the size lies at the object's place: 0,0 is the lower left corner, 1,1 the upper right.</summary>
    public Vec Pivot { get; set; } = new(0.5f, 0.5f);

    /// <summary>The place in world units.</summary>
    public Vec WorldAt
    {
        get => new Vec(ToCanvas.M31, ToCanvas.M32) / CanvasUnitsInWorld;
        set => At = parent is null ? value * CanvasUnitsInWorld : Vector2.Transform(value * CanvasUnitsInWorld, Inverse(parent.ToCanvas));
    }

    /// <summary>The place on the canvas, (0, 0) in its middle.</summary>
    public Vec CanvasAt { get => WorldAt * CanvasUnitsInWorld; set => WorldAt = value / CanvasUnitsInWorld; }

    public float WorldTurn
    {
        get => parent is null ? turn : Normal(parent.WorldTurn + turn);
        set => Turn = parent is null ? value : value - parent.WorldTurn;
    }

    public Vec WorldScale
    {
        get => parent is null ? Scale : parent.WorldScale * Scale;
        set
        {
            var above = parent?.WorldScale ?? Vec.One;
            Scale = new Vec(above.X == 0 ? value.X : value.X / above.X, above.Y == 0 ? value.Y : value.Y / above.Y);
        }
    }

    /// <summary>From this object's own units to the units of the canvas.</summary>
    public Matrix3x2 ToCanvas => parent is null ? ToParent : ToParent * parent.ToCanvas;

    public Matrix3x2 ToParent
    {
        get
        {
            var seen = FlipX == 0 && FlipY == 0 ? Scale : Scale * new Vec(CosOf(FlipY), CosOf(FlipX));
            if (turn == 0) return new Matrix3x2(seen.X, 0, 0, seen.Y, At.X, At.Y);
            var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180f);
            return new Matrix3x2(seen.X * cos, seen.X * sin, -seen.Y * sin, seen.Y * cos, At.X, At.Y);
        }
    }

    /// <summary>A point given in this object's units, in world units.</summary>
    public Vec ToWorld(Vec local) => (Vec)Vector2.Transform(local, ToCanvas) / CanvasUnitsInWorld;

    /// <summary>A point of the world in this object's own units.</summary>
    public Vec FromWorld(Vec world) => Vector2.Transform(world * CanvasUnitsInWorld, Inverse(ToCanvas));

    /// <summary>Whether a point of the world lies within its size.</summary>
    public bool Holds(Vec world) => FromWorld(world) + Pivot * Size is { X: >= 0, Y: >= 0 } inside && inside.X <= Size.X && inside.Y <= Size.Y;

    static float CosOf(float degrees) => degrees % 180 == 90 || degrees % 180 == -90 ? 0 : MathF.Cos(degrees * MathF.PI / 180f);

    static float Normal(float degrees)
    {
        float rest = degrees % 360;
        if (rest < 0) rest += 360;
        return rest >= 360 ? 0 : rest;
    }

    // Something scaled to nothing has no way back; its parent's middle serves then.
    static Matrix3x2 Inverse(Matrix3x2 matrix) => Matrix3x2.Invert(matrix, out var inverse) ? inverse : Matrix3x2.Identity;
}
