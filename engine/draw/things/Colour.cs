/*
 * Holds a colour as four floats, mixes them, reads them from hex and turns them into Skia's bytes.
 * Parts are stored unchecked; ToSkia limits them to 0 to 1, and ToString shows that result.
 * Equality goes by a tolerance, which the hash code has to respect.
 */
using System.Globalization;
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>A colour with its opacity, each part from 0 to 1; two of them are equal when no part differs by 0.00001.</summary>
public readonly struct Colour(float r, float g, float b, float a = 1) : IEquatable<Colour>
{
    public readonly float R = r;
    public readonly float G = g;
    public readonly float B = b;
    public readonly float A = a;

    public static readonly Colour White = new(1, 1, 1);
    public static readonly Colour Black = new(0, 0, 0);
    /// <summary>
    /// White without opacity, so that a Lerp from here to White stays white: halfway is (1, 1, 1,
    /// 0.5).
    /// </summary>
    public static readonly Colour Clear = new(1, 1, 1, 0);

    public Colour WithAlpha(float alpha) => new(R, G, B, alpha);

    public static Colour Lerp(Colour a, Colour b, float share) =>
        new(a.R + (b.R - a.R) * share, a.G + (b.G - a.G) * share, a.B + (b.B - a.B) * share, a.A + (b.A - a.A) * share);

    /// <summary>Reads "#rrggbb" or "#rrggbbaa".</summary>
    public static bool TryParse(string text, out Colour colour)
    {
        colour = White;
        if (text.Length is not (7 or 9) || text[0] != '#') return false;
        if (!uint.TryParse(text.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint bits)) return false;
        // Six digits get full opacity: ff8000 becomes ff8000ff, which reads as 1, 0.502, 0, 1.
        if (text.Length == 7) bits = bits << 8 | 0xFF;
        colour = new Colour((bits >> 24) / 255f, (bits >> 16 & 255) / 255f, (bits >> 8 & 255) / 255f, (bits & 255) / 255f);
        return true;
    }

    public SKColor ToSkia()
    {
        static byte Part(float part) => (byte)Math.Round(Math.Clamp(part, 0, 1) * 255);
        return new SKColor(Part(R), Part(G), Part(B), Part(A));
    }

    public static bool operator ==(Colour a, Colour b) =>
        Math.Abs(a.R - b.R) < Vec.Tolerance && Math.Abs(a.G - b.G) < Vec.Tolerance
        && Math.Abs(a.B - b.B) < Vec.Tolerance && Math.Abs(a.A - b.A) < Vec.Tolerance;

    public static bool operator !=(Colour a, Colour b) => !(a == b);
    public bool Equals(Colour other) => this == other;
    public override bool Equals(object? obj) => obj is Colour other && this == other;
    /// <summary>
    /// Equal colours must share a hash, and parts that differ by less than the tolerance could hash
    /// apart. The constant keeps that rule, but a hash table keyed by colours searches them one by
    /// one.
    /// </summary>
    public override int GetHashCode() => 0;
    public override string ToString() => $"#{ToSkia().Red:x2}{ToSkia().Green:x2}{ToSkia().Blue:x2}{ToSkia().Alpha:x2}";
}
