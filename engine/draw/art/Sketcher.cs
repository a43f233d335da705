/*
 * Walks the elements of a layer and records them as a picture, together with the area they cover.
 * The static Draw makes one Sketcher per sketch; for each part it enters the surrounding groups
 * from the outermost, then draws the element by its name, and groups come back to Draw for their
 * children. Enter saves the canvas and sets matrix, clip and fading, and whoever called it
 * restores the canvas to the count noted before. The drawing methods report to Cover, which
 * gathers the bounds that Draw returns.
 */
using System.Xml.Linq;
using SkiaSharp;

namespace Zeza.Engine.Art;

/// <summary>An element of a drawing with the groups around it, from the outermost.</summary>
sealed record Part(IReadOnlyList<XElement> Around, XElement Element);

/// <summary>Draws the elements of a layer: plain shapes become inked ones, links become pieces of the kit.</summary>
sealed partial class Sketcher
{
    const string Elements = "path, rect, circle, ellipse, line, polyline, polygon, g, use, prop or word";
    const int MostPieces = 5000;
    /// <summary>
    /// The recording needs some limit, and Cover cuts areas to the clip, so nothing beyond this
    /// rectangle counts towards the bounds.
    /// </summary>
    static readonly SKRect Endless = new(-20_000, -20_000, 20_000, 20_000);

    readonly Kit kit;
    readonly SKRect box;
    readonly SKCanvas canvas;
    /// <summary>
    /// Handed to the Hand of each shape, so the shapes of one sketch share it.
    /// </summary>
    readonly HandEdges edges = new([], []);
    /// <summary>
    /// Both are in canvas units and start empty; bounds takes in everything covered, body leaves
    /// out soft light and shadow.
    /// </summary>
    SKRect bounds, body;
    int pieces;

    Sketcher(Kit kit, SKRect box, SKCanvas canvas) => (this.kit, this.box, this.canvas) = (kit, box, canvas);

    /// <exception cref="DrawingException">Something in it can't be drawn.</exception>
    public static Sketch Draw(IEnumerable<Part> parts, Manner manner, Kit kit, SKRect box)
    {
        using var recorder = new SKPictureRecorder();
        var sketcher = new Sketcher(kit, box, recorder.BeginRecording(Endless, true));
        foreach (var part in parts) sketcher.Draw(part.Around, part.Element, manner);
        return new(recorder.EndRecording(), new(sketcher.bounds, sketcher.body));
    }

    /// <summary>Things of a file that are named elsewhere and not drawn where they stand.</summary>
    public static bool IsSilent(XElement e) => e.Name.LocalName is "defs" or "symbol" or "title" or "desc" or "metadata";

    void Draw(IEnumerable<XElement> around, XElement element, Manner manner)
    {
        // Enter saves once or twice depending on fading and blur, so the canvas goes back to a
        // noted count and not by a fixed number of Restores.
        int open = canvas.SaveCount;
        foreach (var group in around) manner = Enter(group, manner.Inside(group));
        Draw(element, manner);
        canvas.RestoreToCount(open);
    }

    void Draw(XElement e, Manner around)
    {
        int open = canvas.SaveCount;
        try
        {
            if (e.Name.LocalName != "use") Words.Check(e);
            var manner = Enter(e, around.Inside(e));
            switch (e.Name.LocalName)
            {
                case "g": Children(e, manner); break;
                case "use": Use(e, manner); break;
                case "prop": Prop(e, manner); break;
                case "word": Word(e, manner); break;
                case "path" or "rect" or "circle" or "ellipse" or "line" or "polyline" or "polygon": Shape(e, manner); break;
                case var name: throw new FormatException($"<{name}> can't be drawn; expected {Elements}");
            }
        }
        catch (FormatException fault)
        {
            throw DrawingException.At(e, around.File.Path, fault.Message, fault);
        }
        canvas.RestoreToCount(open);
    }

    void Children(XElement group, Manner manner)
    {
        // Silent and hidden elements are skipped only here, among children; an element handed in
        // as a Part is drawn without this test.
        foreach (var child in group.Elements())
            if (!IsSilent(child) && child.Text("display") != "none") Draw(child, manner);
    }

    /// <summary>Everything that follows is moved, cut out, faded and softened as the element says.</summary>
    Manner Enter(XElement e, Manner manner)
    {
        // Moves the whole thing by as much as its middle moves, then drops the slices so that it
        // isn't stretched as well. With a piece 100 wide, wanted 160 and borders of 20, a circle
        // at x = 50 lands at 20 + 30 * 120 / 60 = 80 and so shifts by 30.
        if (manner.Slices is { } slices && Middle(e) is { } middle)
            manner = manner with { Matrix = manner.Matrix.PreConcat(slices.Shift(middle.X, middle.Y)), Slices = null };
        float opacity = Math.Clamp(e.Number("opacity", 1), 0, 1);
        float blur = e.Name.LocalName is "g" or "use" ? e.Number("blur") : 0;   // shapes soften themselves
        string? clip = e.Text("clip-path");
        canvas.Save();
        // This replaces the canvas matrix and doesn't add to it, so manner.Matrix must already
        // hold the transforms of the groups around. It comes before the clip, whose path is in the
        // same units.
        canvas.SetMatrix(manner.Matrix);
        if (clip != null)
        {
            using var path = ClipPath(clip, manner);
            canvas.ClipPath(path, SKClipOperation.Intersect, true);
        }
        if (opacity >= 1 && blur == 0) return manner;
        using var filter = blur > 0 ? SKImageFilter.CreateBlur(blur, blur) : null;
        using var paint = new SKPaint { Color = SKColors.Black.WithAlpha((byte)MathF.Round(255 * opacity)), ImageFilter = filter };
        // A second save: what follows is drawn into a layer and faded as one, so overlapping
        // children don't show through each other. An opacity of 0.5 gives an alpha of 128.
        canvas.SaveLayer(paint);
        return manner;
    }

    /// <summary>Where something stands that keeps its own shape when the piece around it is stretched.</summary>
    static SKPoint? Middle(XElement e) => e.Name.LocalName switch
    {
        "circle" or "ellipse" => new(e.Number("cx"), e.Number("cy")),
        "prop" or "word" => new(e.Number("x"), e.Number("y")),
        _ => null
    };

    SKPath ClipPath(string link, Manner manner)
    {
        if (!link.StartsWith("url(", StringComparison.Ordinal) || !link.EndsWith(')')) throw new FormatException($"clip-path=\"{link}\": expected url(#name)");
        // Cuts off "url(" and ")", so "url(#leaf)" looks for "#leaf".
        var (_, shapes) = kit.Find(link[4..^1], manner.File);
        using var path = new SKPathBuilder();
        foreach (var shape in shapes.Elements())
        {
            using var part = shape.Path();
            path.AddPath(part, ElementReading.Transform(shape.Text("transform") ?? ""));
        }
        return path.Detach();
    }

    /// <summary>Notes which part of the canvas is covered by what is drawn in the present units.</summary>
    void Cover(SKRect area, bool soft)
    {
        // Mapped to canvas units first, because areas come in under different matrices and could
        // not be joined otherwise. What lies outside the clip is dropped.
        area = canvas.TotalMatrix.MapRect(area);
        if (!area.IntersectsWith(canvas.DeviceClipBounds)) return;
        area.Intersect(canvas.DeviceClipBounds);
        bounds = Union(bounds, area);
        if (!soft) body = Union(body, area);
    }

    /// <summary>
    /// An empty side is left out, or the fields' starting value would pull the origin in: a first
    /// area from 100 to 200 would become 0 to 200.
    /// </summary>
    static SKRect Union(SKRect a, SKRect b) => a.IsEmpty ? b : b.IsEmpty ? a : SKRect.Union(a, b);
}
