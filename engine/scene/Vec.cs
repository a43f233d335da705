using System.Globalization;
using System.Numerics;

namespace Zeza.Engine;

/// <summary>A point or a distance in the plane; two of them are equal when they lie within 0.00001.</summary>
public readonly struct Vec(float x, float y) : IEquatable<Vec>
{
    public const float Tolerance = 0.00001f;

    public readonly float X = x;
    public readonly float Y = y;

    public static readonly Vec Zero = new(0, 0);
    public static readonly Vec One = new(1, 1);
    public static readonly Vec Up = new(0, 1);
    public static readonly Vec Down = new(0, -1);
    public static readonly Vec Left = new(-1, 0);
    public static readonly Vec Right = new(1, 0);

    public float Length => MathF.Sqrt(X * X + Y * Y);
    public float LengthSquared => X * X + Y * Y;

    /// <summary>The direction in degrees, counter-clockwise from the right, from -180 to 180.</summary>
    public float Angle => MathF.Atan2(Y, X) * 180f / MathF.PI;

    public Vec Unit => Length is > Tolerance and var length ? new Vec(X / length, Y / length) : Zero;

    public static float Distance(Vec a, Vec b) => (a - b).Length;
    public static float Dot(Vec a, Vec b) => a.X * b.X + a.Y * b.Y;
    public static Vec Lerp(Vec a, Vec b, float share) => a + (b - a) * share;
    public static Vec Min(Vec a, Vec b) => new(MathF.Min(a.X, b.X), MathF.Min(a.Y, b.Y));
    public static Vec Max(Vec a, Vec b) => new(MathF.Max(a.X, b.X), MathF.Max(a.Y, b.Y));

    /// <summary>A vector of length 1 in the given direction.</summary>
    public static Vec FromAngle(float degrees) => new(MathF.Cos(degrees * MathF.PI / 180f), MathF.Sin(degrees * MathF.PI / 180f));

    /// <summary>Goes from one point towards another, at most the given distance and never beyond it.</summary>
    public static Vec MoveTowards(Vec from, Vec to, float step)
    {
        var way = to - from;
        return way.Length <= step || way.Length < Tolerance ? to : from + way.Unit * step;
    }

    public Vec Turned(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180f);
        return new Vec(X * cos - Y * sin, X * sin + Y * cos);
    }

    public static Vec operator +(Vec a, Vec b) => new(a.X + b.X, a.Y + b.Y);
    public static Vec operator -(Vec a, Vec b) => new(a.X - b.X, a.Y - b.Y);
    public static Vec operator -(Vec a) => new(-a.X, -a.Y);
    public static Vec operator *(Vec a, float b) => new(a.X * b, a.Y * b);
    public static Vec operator *(float a, Vec b) => b * a;
    public static Vec operator *(Vec a, Vec b) => new(a.X * b.X, a.Y * b.Y);
    public static Vec operator /(Vec a, float b) => new(a.X / b, a.Y / b);
    public static bool operator ==(Vec a, Vec b) => (a - b).LengthSquared < Tolerance * Tolerance;
    public static bool operator !=(Vec a, Vec b) => !(a == b);

    public static implicit operator Vec(Vector2 v) => new(v.X, v.Y);
    public static implicit operator Vector2(Vec v) => new(v.X, v.Y);

    public bool Equals(Vec other) => this == other;
    public override bool Equals(object? obj) => obj is Vec other && this == other;

    // Points that count as equal may differ in their last digits, so only a coarse grid could serve as a hash; one bucket is right and rarely needed.
    public override int GetHashCode() => 0;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{X},{Y}");
}
