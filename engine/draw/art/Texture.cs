/*
 * Builds the marks of one texture over the box round a shape's outlines. Draw picks the pattern by
 * name, reads its measures by position and lets one method fill five path builders, which differ
 * in tone: deep, dark and bright patches, then joints and edges as lines. Marks hands the paths
 * out from the lowest to the uppermost, and the caller clips and paints them before it disposes
 * the texture. The irregularities come from Accident, with a seed taken from where the shape
 * stands.
 */
using System.Numerics;
using SkiaSharp;

namespace Zeza.Engine.Art;

/// <summary>Covers a shape with brick, stone, wicker, planks, grain, specks, or with a floor or wall in perspective.</summary>
sealed partial class Texture : IDisposable
{
    public const string Names = "brick, stone, weave, plank, board, grain, speck, slabs, boards or side";

    /// <summary>
    /// Everything of one tone goes into one path, so it is filled in one go with one colour.
    /// </summary>
    readonly SKPathBuilder deep = new(), dark = new(), bright = new(), joints = new(), edges = new();
    readonly Hand hand;
    readonly float left, top, right, bottom;
    readonly int seed;
    readonly bool upright;   // the first part of the shape is higher than it is wide
    float strength = 1;

    Texture(Hand hand, List<Outline> outlines)
    {
        this.hand = hand;
        var (min, max) = Outline.Box(outlines);
        (left, top, right, bottom) = (min.X, min.Y, max.X, max.Y);
        // Only the first outline decides the direction, while the box above spans them all. The
        // list must not be empty; Shape returns before this if it is.
        var (from, to) = Outline.Box(outlines[..1]);
        upright = to.Y - from.Y > to.X - from.X;
        var corner = hand.OnCanvas(min);
        // Taken from the position, so equal shapes in different places usually get different
        // patterns: a corner at 100, 40 gives 300 + 200 = 500.
        seed = (int)(corner.X * 3 + corner.Y * 5);
    }

    /// <summary>
    /// A texture by name with its measures in the shape's units and at last how strong it is (1 if left out); null if the name
    /// is not known.
    /// </summary>
    public static Texture? Draw(Hand hand, List<Outline> outlines, string name, float[] measures)
    {
        var texture = new Texture(hand, outlines);
        float Measure(int i, float otherwise) => i < measures.Length ? measures[i] : otherwise;
        // Strength stands right after the pattern's own measures, so its index differs by name:
        // "brick 56 22 0.5" has it at 2, "grain 7 0.5" at 1. A new measure moves it.
        void TakeStrength(int i) => texture.strength = Measure(i, 1);
        switch (name)
        {
            case "brick" or "stone": TakeStrength(2); texture.Wall(Measure(0, 56), Measure(1, 22), name == "stone"); break;
            case "weave": TakeStrength(2); texture.Weave(Measure(0, 24), Measure(1, 10)); break;
            case "plank" or "board": TakeStrength(1); texture.Planks(Measure(0, 44), name == "plank"); break;
            case "grain": TakeStrength(1); texture.Grain(Measure(0, 7)); break;
            case "speck": TakeStrength(1); texture.Specks(Measure(0, 22)); break;
            case "slabs" or "side" or "boards":
                bool boards = name == "boards";
                // Boards take no depth of their own, it is fixed at 1.1, so their strength comes
                // one place earlier than for slabs and side.
                TakeStrength(boards ? 3 : 4);
                texture.Perspective(name, Measure(0, 640), Measure(1, 300), Measure(2, 190), boards ? 1.1f : Measure(3, 0.28f));
                break;
            default: texture.Dispose(); return null;
        }
        return texture;
    }

    /// <summary>The marks from the lowest to the uppermost, each with the colour to fill it with.</summary>
    public IEnumerable<(SKPath Marks, string Colour)> Marks()
    {
        // Kept between 1 and 100: a strength of 2 would make the ink 124 and gives 100, and a
        // strength of 0 still leaves 1.
        string Colour(string name, int alpha) => $"{name}/{Math.Clamp((int)(alpha * strength), 1, 100)}";
        // Detach empties the builder and gives the path to the caller, who has to dispose it. So
        // the marks can be read only once, and only before Dispose.
        yield return (deep.Detach(), Colour("$shade", 34));
        yield return (dark.Detach(), Colour("$shade", 18));
        yield return (bright.Detach(), Colour("$light", 9));
        yield return (joints.Detach(), Colour("$ink", 62));
        yield return (edges.Detach(), Colour("$light", 26));
    }

    public void Dispose()
    {
        foreach (var path in new[] { deep, dark, bright, joints, edges }) path.Dispose();
    }

    /// <summary>
    /// The kind keeps the uses within one cell apart, so a new use needs a number of its own. Wall
    /// asks twice for the same place from neighbouring stones and relies on getting the same
    /// answer.
    /// </summary>
    float Accident(int i, int j, int kind) => Chance.At(i, j, kind + seed);

    /// <summary>
    /// Dividing by the scale keeps lines equally thick however large the shape is drawn; the ends
    /// stay in the shape's units.
    /// </summary>
    void Stroke(SKPathBuilder path, float ax, float ay, float bx, float by, float weight, float bow) =>
        path.Stroke(new Vector2(ax, ay), new Vector2(bx, by), weight / hand.Scale, bow);

    /// <summary>Most stones have the colour of the whole, a few are darker or lighter.</summary>
    SKPathBuilder? Tone(float accident, float deepest, float darker, float brighter) =>
        accident < deepest ? deep : accident < darker ? dark : accident > brighter ? bright : null;

    void Planks(float width, bool standing)
    {
        var (from, to, start, end) = standing ? (left, right, top, bottom) : (top, bottom, left, right);
        // Rounds to a whole number of planks and then fits the width to it, so none is cut at the
        // edge: 200 units at 44 give 5 planks of 40. At least one is drawn.
        int count = Math.Clamp((int)MathF.Round((to - from) / width), 1, 400);
        width = (to - from) / count;
        float length = end - start;
        void Along(SKPathBuilder path, float at, float a, float b, float weight, float bow)
        {
            if (standing) Stroke(path, at, a, at, b, weight, bow);
            else Stroke(path, a, at, b, at, weight, -bow);
        }
        Vector2 Corner(float across, float along) => standing ? new(across, along) : new(along, across);

        for (int i = 0; i < count; i++)
        {
            // The first plank starts flush with the edge, the others up to a little off their
            // place; the joint below is drawn at the same a and so follows the shifted edge.
            float a = from + i * width + (i == 0 ? 0 : width * 0.06f * Accident(i, 0, 1)), b = from + (i + 1) * width;
            Tone(Accident(i, 1, 4), -2, -0.3f, 0.4f)?.Polygon(Corner(a, start), Corner(b, start), Corner(b, end), Corner(a, end));
            if (i > 0)
            {
                // Runs a tenth of a plank's width beyond both ends, so that no joint stops short;
                // the clip cuts off the rest.
                Along(joints, a, start - width * 0.1f, end + width * 0.1f, 2.8f, width * 0.02f * Accident(i, 2, 5));
                // The joint is 2.8 wide, so an offset of 1.9 puts the light just beside it, in the
                // same scaled units.
                Along(edges, a + 1.9f / hand.Scale, start + length * 0.04f, end - length * (0.3f + 0.25f * Accident(i, 3, 6)), 1.3f, 0);
            }
            // Four lines of grain, at 22, 40, 58 and 76% of the plank's width, each with its own
            // middle and length.
            for (int g = 0; g < 4; g++)
            {
                float middle = start + length * (0.42f + 0.42f * Accident(i, g, 7)), half = length * (0.2f + 0.14f * Accident(i, g, 8));
                Along(joints, a + width * (0.22f + 0.18f * g), middle - half, middle + half, 1, width * 0.07f * Accident(i, g, 9));
            }
        }
    }

    void Grain(float gap)
    {
        var (length, across) = upright ? (bottom - top, right - left) : (right - left, bottom - top);
        // Two strokes to a lane, which may overlap or leave a gap. A width of 100 with a gap of 7
        // gives 14 lanes, and there are never more than 400.
        for (int i = 0; i < Math.Min(400, (int)(across / gap)); i++)
            for (int g = 0; g < 2; g++)
            {
                float middle = length * (0.5f + 0.45f * Accident(i, g, 1)), half = length * (0.16f + 0.14f * Accident(i, g, 2));
                float at = (i + 0.5f + 0.35f * Accident(i, g, 3)) * gap, bow = gap * 0.5f * Accident(i, g, 4);
                if (upright) Stroke(joints, left + at, top + middle - half, left + at, top + middle + half, 1.1f, bow);
                else Stroke(joints, left + middle - half, top + at, left + middle + half, top + at, 1.1f, bow);
            }
    }

    void Specks(float gap)
    {
        int columns = (int)((right - left) / gap) + 1, rows = (int)((bottom - top) / gap) + 1;
        if (columns * rows > 6000) return;
        for (int j = 0; j < rows; j++)
            for (int i = 0; i < columns; i++)
            {
                // Starts from the middle of the cell and strays by up to half a gap per unit of
                // accident, which breaks up the grid.
                float x = left + (i + 0.5f + 0.5f * Accident(i, j, 1)) * gap, y = top + (j + 0.5f + 0.5f * Accident(i, j, 2)) * gap;
                // One number settles what a cell holds: an ink scratch above 0.45, a light one
                // below -0.62, a stain between -0.1 and 0.06. The cells in between stay bare.
                float kind = Accident(i, j, 3), size = gap * (0.07f + 0.05f * Accident(i, j, 4));
                if (kind > 0.45f) Stroke(joints, x - size * 2, y, x + size * 2, y + size * Accident(i, j, 5), 1.8f, size * 0.6f);
                else if (kind < -0.62f) Stroke(edges, x - size * 2, y, x + size, y - size * 0.5f, 1.5f, size * 0.4f);
                else if (kind is > -0.1f and < 0.06f) Stain(x, y, size);
            }
    }

    void Stain(float x, float y, float size)
    {
        // A closed blob that starts at its left tip, goes over the top to the right and returns
        // underneath. The uneven control points keep it from looking like an ellipse.
        dark.MoveTo(x - size * 3, y);
        dark.QuadTo(x - size, y - size * 2.4f, x + size * 2, y - size);
        dark.QuadTo(x + size * 4, y + size, x, y + size * 1.6f);
        dark.QuadTo(x - size * 3, y + size * 2, x - size * 3, y);
        dark.Close();
    }
}
