/*
 * Turns one plain shape element into layered drawing on the shared canvas. Shape reads the path,
 * stretches it if the piece is sliced, lets the outlines tremble and traces them back into one
 * path. From that path and those outlines it then lays down fill, stroke, texture, light and dark
 * edges, hatching and ink, in that order, so later layers lie on top. Paint builds the brushes,
 * Mark fills pen marks, and what is drawn is reported to Cover, which keeps the sketch's bounds.
 */
using System.Xml.Linq;
using SkiaSharp;

namespace Zeza.Engine.Art;

sealed partial class Sketcher
{
    /// <summary>
    /// A plain shape becomes a drawn one: its outline trembles, then come texture, edges in light and shade, hatching and the
    /// ink line.
    /// </summary>
    void Shape(XElement e, Manner manner)
    {
        string fill = manner.Fill == "shadow" ? "round $ink/78 $ink/64@45 none" : manner.Fill;
        bool filled = fill != "none", stroked = manner.Stroke != "none";
        float blur = e.Number("blur");
        // A gradient that fades to none counts as soft too: "shadow" has just become a fill ending
        // in " none", so it gets no ink, rim or wobble even without a blur.
        bool soft = blur > 0 || fill.StartsWith("glow", StringComparison.Ordinal) || fill.Contains(" none");
        if (soft) manner = manner with { Ink = 0, Rim = 0, Wobble = 0 };   // light and shadow have no line
        if (stroked) manner = manner with { Ink = 0, Rim = 0 };            // a stroke is a line of its own

        using var written = e.Path();
        // Without slices this is null and the written path is used. Stretching comes before the
        // tremble, so the wobble itself isn't stretched.
        using var path = manner.Slices?.Stretch(written);
        var hand = new Hand(manner.Matrix, manner.Scale, manner.Ink, manner.Rim, box, edges);
        var outlines = OutlineReader.Read(path ?? written, manner.Scale);
        if (outlines.Count == 0) return;
        // The outlines are changed in place, so this has to come before the holes are found and
        // the path is traced; fill, texture, hatching and ink then follow the same trembling edge.
        hand.Tremble(outlines, manner.Wobble);
        Outline.FindHoles(outlines, manner.Scale);
        using var shape = PathStrokes.Trace(outlines, manner.Rule);

        if (filled) Fill(shape, fill, soft, blur);
        if (stroked) Stroke(shape, manner, soft, blur);
        if (e.Text("texture") is { } texture) Cover(shape, texture, hand, outlines);
        var sides = manner.Rim > 0 || manner.Ink > 0 ? hand.Sides(outlines) : [];
        if (manner.Rim > 0 && filled)
        {
            Mark(hand.Edges(sides, lit: false), "$shade/38");
            Mark(hand.Edges(sides, lit: true), "$light/50");
        }
        if (e.Text("hatch") is { } hatch) Hatch(hatch, hand, outlines, manner.InkColour);
        if (manner.Ink > 0) Mark(hand.Line(sides), manner.InkColour);
    }

    void Fill(SKPath shape, string fill, bool soft, float blur)
    {
        using var paint = Paint(fill, shape.TightBounds, blur);
        canvas.DrawPath(shape, paint);
        // A blur spreads about three times its sigma, so a blur of 4 widens the covered area by 12
        // units on each side.
        Cover(SKRect.Inflate(shape.Bounds, 3 * blur, 3 * blur), soft);
    }

    void Stroke(SKPath shape, Manner manner, bool soft, float blur)
    {
        using var paint = Paint(manner.Stroke, shape.TightBounds, blur);
        using var dashes = manner.Dashes.Length > 0 ? SKPathEffect.CreateDash(manner.Dashes, 0) : null;
        (paint.Style, paint.StrokeWidth, paint.StrokeCap, paint.StrokeJoin, paint.PathEffect) =
            (SKPaintStyle.Stroke, manner.StrokeWidth, manner.Cap, manner.Join, dashes);
        canvas.DrawPath(shape, paint);
        // Half of a stroke lies outside its path: a width of 6 with a blur of 2 reaches 3 + 6 = 9
        // units beyond the bounds.
        float width = manner.StrokeWidth / 2 + 3 * blur;
        Cover(SKRect.Inflate(shape.Bounds, width, width), soft);
    }

    void Cover(SKPath shape, string texture, Hand hand, List<Outline> outlines)
    {
        var words = texture.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // An unknown name gives null, and the FormatException becomes a DrawingException in Draw,
        // which adds the element and the file.
        using var marks = Texture.Draw(hand, outlines, words[0], [.. words[1..].Select(w => ElementReading.Number(w, "texture"))])
            ?? throw new FormatException($"texture '{words[0]}' is not known; expected {Texture.Names}");
        canvas.Save();
        // Texture marks run past the shape's edge, so the clip cuts them off; the Save and Restore
        // around it keep the clip from later layers.
        canvas.ClipPath(shape, SKClipOperation.Intersect, true);
        foreach (var (path, colour) in marks.Marks()) Mark(path, colour);
        canvas.Restore();
    }

    void Hatch(string hatch, Hand hand, List<Outline> outlines, string colour)
    {
        var how = ElementReading.Numbers(hatch, "hatch");
        // Measures are read by position and missing ones fall back: "30 8" means 30, 8 and 1.3.
        float Measure(int i, float otherwise) => i < how.Length ? how[i] : otherwise;
        var strokes = Hatching.Draw(outlines, hand.Scale, Measure(0, 45), Measure(1, 6), Measure(2, 1.3f));
        Mark(strokes, colour.Contains('/') ? colour : colour + "/60");
    }

    /// <summary>Fills the marks of the pen with one colour.</summary>
    void Mark(SKPath marks, string colour)
    {
        // Takes ownership of the path and disposes it, even if it is empty, so a caller must not
        // use it afterwards.
        using (marks)
        {
            if (marks.IsEmpty) return;
            using var paint = new SKPaint { IsAntialias = true, Color = kit.Mood.Colour(colour) };
            canvas.DrawPath(marks, paint);
            Cover(marks.Bounds, false);
        }
    }

    /// <summary>A colour, or words for a gradient across the given box, with soft edges if it is light.</summary>
    SKPaint Paint(string fill, SKRect area, float blur)
    {
        using var softened = blur > 0 ? SKImageFilter.CreateBlur(blur, blur) : null;
        // A space is what tells a gradient from a single colour. The paint holds its own reference
        // to filter and shader, so disposing the local ones on return does no harm.
        if (!fill.Contains(' ')) return new() { IsAntialias = true, Color = kit.Mood.Colour(fill), ImageFilter = softened };
        using var shader = kit.Mood.Gradient(fill).Shader(area);
        return new() { IsAntialias = true, Shader = shader, ImageFilter = softened };
    }
}
