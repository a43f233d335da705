/*
 * Turns the attribute text of a drawing's XML elements into numbers, boxes, matrices and Skia
 * paths. Single values and lists go through one number parser, on which the view box, the
 * transform and the shapes are built. A missing attribute gives a fallback (zero, an empty list or
 * null), while a number that can't be parsed throws a FormatException with the attribute's name.
 * Nothing is kept between calls.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using SkiaSharp;

namespace Zeza.Engine.Art;

/// <summary>Reads attributes; whatever is written wrongly is a FormatException that names what was expected.</summary>
static partial class ElementReading
{
    public static string? Text(this XElement e, string name) => e.Attribute(name)?.Value;

    /// <summary>
    /// The fallback is only for a missing attribute; one that is there but empty throws.
    /// </summary>
    public static float Number(this XElement e, string name, float otherwise = 0) =>
        e.Text(name) is { } text ? Number(text, name) : otherwise;

    /// <summary>
    /// Invariant culture makes "0.5" read the same on a machine that writes decimals with a comma.
    /// </summary>
    public static float Number(string text, string name) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value
            : throw new FormatException($"{name}=\"{text}\": expected a number");

    public static float[] Numbers(this XElement e, string name) => e.Text(name) is { } text ? Numbers(text, name) : [];

    /// <summary>
    /// Runs of separators count as one, so "1, 2" gives two numbers; "1-2" has no separator and
    /// throws.
    /// </summary>
    public static float[] Numbers(string text, string name) =>
        [.. text.Split([' ', ',', '\n', '\t'], StringSplitOptions.RemoveEmptyEntries).Select(n => Number(n, name))];

    /// <summary>The box of a canvas or a piece: left, top, width and height.</summary>
    public static SKRect? ViewBox(this XElement e) => e.Numbers("viewBox") switch
    {
        [] => null,
        [var left, var top, var width and > 0, var height and > 0] => SKRect.Create(left, top, width, height),
        _ => throw new FormatException("viewBox: expected left, top, width and height")
    };

    /// <summary>
    /// Folds the steps from left to right into one matrix; text without a step gives the identity.
    /// </summary>
    public static SKMatrix Transform(string text)
    {
        var all = SKMatrix.Identity;
        foreach (Match step in Step().Matches(text))
        {
            string name = step.Groups[1].Value;
            var numbers = Numbers(step.Groups[2].Value, "transform");
            float N(int i, float otherwise = 0) => i < numbers.Length ? numbers[i] : otherwise;
            // PreConcat lets the step written last act on a point first: "translate(10 0)
            // scale(2)" takes x = 3 to 6, then to 16. A single number for scale counts for both
            // axes, and rotate without a centre turns about 0, 0. The numbers of "matrix" are
            // written column by column, but SKMatrix takes them row by row, hence the order 0, 2,
            // 4, 1, 3, 5.
            all = all.PreConcat(name switch
            {
                "translate" => SKMatrix.CreateTranslation(N(0), N(1)),
                "scale" => SKMatrix.CreateScale(N(0), N(1, N(0))),
                "rotate" => SKMatrix.CreateRotationDegrees(N(0), N(1), N(2)),
                "skewX" => SKMatrix.CreateSkew(MathF.Tan(N(0) * MathF.PI / 180), 0),
                "skewY" => SKMatrix.CreateSkew(0, MathF.Tan(N(0) * MathF.PI / 180)),
                "matrix" => new SKMatrix(N(0), N(2), N(4), N(1), N(3), N(5), 0, 0, 1),
                _ => throw new FormatException($"transform '{name}' is not known, only translate, scale, rotate, skewX, skewY, matrix")
            });
        }
        return all;
    }

    /// <summary>The outline of a shape as it is written, before anything trembles.</summary>
    public static SKPath Path(this XElement e)
    {
        // Coordinate pairs that follow the first one after "M" are read as lines, so a list of
        // points becomes path data with just that letter in front.
        string data = e.Name.LocalName switch
        {
            "path" => e.Text("d") ?? "",
            "polyline" => "M" + e.Text("points"),
            "polygon" => "M" + e.Text("points") + "Z",
            _ => ""
        };
        if (data != "") return SKPath.ParseSvgPathData(data) ?? throw new FormatException($"path data not understood: {data}");
        using var path = new SKPathBuilder();
        switch (e.Name.LocalName)
        {
            case "rect":
                var box = SKRect.Create(e.Number("x"), e.Number("y"), e.Number("width"), e.Number("height"));
                // Corners have one radius for both directions, the larger of rx and ry.
                path.Box(box, MathF.Max(e.Number("rx"), e.Number("ry")));
                break;
            case "circle" or "ellipse":
                float r = e.Number("r");
                // A circle has only r and an ellipse only rx and ry; what is missing reads as 0,
                // so the sums suit both.
                path.Oval(e.Number("cx"), e.Number("cy"), r + e.Number("rx"), r + e.Number("ry"));
                break;
            case "line":
                path.MoveTo(e.Number("x1"), e.Number("y1"));
                path.LineTo(e.Number("x2"), e.Number("y2"));
                break;
        }
        return path.Detach();
    }

    static void Box(this SKPathBuilder path, SKRect box, float r)
    {
        // More than half the shorter side would make corners overlap: a box of 10 by 4 with radius
        // 5 gets 2.
        r = MathF.Min(r, MathF.Min(box.Width, box.Height) / 2);
        void Corner(float x, float y)
        {
            if (r > 0) path.ArcTo(r, r, 0, SKPathArcSize.Small, SKPathDirection.Clockwise, x, y);
        }
        path.MoveTo(box.Left + r, box.Top);
        path.LineTo(box.Right - r, box.Top);
        Corner(box.Right, box.Top + r);
        path.LineTo(box.Right, box.Bottom - r);
        Corner(box.Right - r, box.Bottom);
        path.LineTo(box.Left + r, box.Bottom);
        Corner(box.Left, box.Bottom - r);
        // With square corners, Close draws the left side itself.
        if (r > 0) path.LineTo(box.Left, box.Top + r);
        Corner(box.Left + r, box.Top);
        path.Close();
    }

    /// <summary>
    /// Two half arcs, because a single arc that ends where it starts would draw nothing.
    /// </summary>
    static void Oval(this SKPathBuilder path, float x, float y, float rx, float ry)
    {
        path.MoveTo(x - rx, y);
        path.ArcTo(rx, ry, 0, SKPathArcSize.Small, SKPathDirection.Clockwise, x + rx, y);
        path.ArcTo(rx, ry, 0, SKPathArcSize.Small, SKPathDirection.Clockwise, x - rx, y);
        path.Close();
    }

    /// <summary>
    /// Group 1 is the step's name, group 2 everything between its brackets.
    /// </summary>
    [GeneratedRegex(@"(\w+)\s*\(([^)]*)\)")]
    private static partial Regex Step();
}
