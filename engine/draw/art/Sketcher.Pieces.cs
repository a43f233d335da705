/*
 * Draws pieces, which are elements found by reference, and words made of such pieces. Use and Word
 * both end in Piece, which settles the piece's colours, asks Place for its matrix and stretching,
 * sets up the canvas and hands the content to Children with a new Manner. Pieces can hold further
 * pieces, so the depth in Manner and the sketcher's running count limit how far this goes.
 */
using System.Xml.Linq;
using SkiaSharp;

namespace Zeza.Engine.Art;

sealed partial class Sketcher
{
    /// <summary>A piece of the kit or of this file, drawn anew in its place, so that no two copies have the same line.</summary>
    void Use(XElement e, Manner manner)
    {
        var (file, piece) = kit.Find(e.Text("href") ?? throw new FormatException("<use> needs a href"), manner.File);
        Piece(e, file, piece, manner);
    }

    void Piece(XElement e, DrawingFile file, XElement piece, Manner manner)
    {
        if (manner.Depth > 20) throw new FormatException($"'{piece.Text("id")}' uses itself");
        // The depth alone isn't enough: pieces that each use two others would come to about a
        // million within 20 levels.
        if (++pieces > MostPieces) throw new FormatException($"the layer has more than {MostPieces} pieces");
        var colours = new Dictionary<string, string>();
        // Attributes of the piece that start with $ or # are its colours and their defaults. A
        // choice on the element is read with the colours around it, a default with those gathered
        // so far, so order matters: after main="#b0744c", trim="$main-1" becomes #b0744c-1.
        foreach (var own in piece.Attributes().Where(a => a.Value.StartsWith('$') || a.Value.StartsWith('#')))
        {
            string name = own.Name.LocalName;
            colours[name] = e.Text(name) is { } chosen ? manner.Named(chosen) : Manner.Named(own.Value, colours);
        }

        Words.Check(e, colours);

        var (place, slices) = Place(e, piece, manner.Slices);
        // File changes too, so that references within the piece are looked up from its own file.
        // An ink or rim on the element outranks the piece's own, which in turn outranks what is
        // taken over.
        var inside = manner with
        {
            File = file, Matrix = manner.Matrix.PreConcat(place), Colours = colours, Slices = slices, Depth = manner.Depth + 1,
            Ink = e.Text("ink") == null ? piece.Number("ink", manner.Ink) : manner.Ink,
            Rim = e.Text("rim") == null ? piece.Number("rim", manner.Rim) : manner.Rim
        };
        // The matrix already holds the whole way to the canvas, so it replaces the old one. It
        // must be set before the clip, which is given in the piece's units.
        canvas.SetMatrix(inside.Matrix);
        if (piece.Text("clip") != null && piece.ViewBox() is { } view) canvas.ClipRect(view, SKClipOperation.Intersect, true);
        Children(piece, inside);
    }

    /// <summary>The way from a piece's units to those around it, and how it is stretched if it has fixed borders.</summary>
    static (SKMatrix Place, Slices? Slices) Place(XElement e, XElement piece, Slices? around)
    {
        float x = e.Number("x"), y = e.Number("y"), width = e.Number("width"), height = e.Number("height");
        // Without a view box there is nothing to measure against, so size, fit and flip have no
        // effect.
        if (piece.ViewBox() is not { } view) return (SKMatrix.CreateTranslation(x, y), null);
        var borders = piece.Numbers("slice");
        // Borders stay fixed only if both sizes are given or neither; a single one scales the
        // piece evenly, as the other follows from the view box.
        bool sliced = borders.Length == 4 && ((width > 0 && height > 0) || (width == 0 && height == 0));
        if (width == 0 && height == 0) (width, height) = (view.Width, view.Height);
        else if (width == 0) width = height * view.Width / view.Height;
        else if (height == 0) height = width * view.Height / view.Width;

        if (around != null && sliced)
        {
            // A sliced piece stretches with its surroundings, so both corners are mapped; any
            // other keeps its size and is only placed anew by its centre.
            SKPoint from = around.Map(new(x, y)), to = around.Map(new(x + width, y + height));
            (x, y, width, height) = (from.X, from.Y, to.X - from.X, to.Y - from.Y);
        }
        var place = SKMatrix.CreateTranslation(x, y);
        if (around != null && !sliced) place = place.PostConcat(around.Shift(x + width / 2, y + height / 2));

        float sx = width / view.Width, sy = height / view.Height;
        Slices? slices = null;
        if (sliced && (sx, sy) != (1, 1))
        {
            // Where there isn't room for the borders, they shrink.
            sx = sy = MathF.Min(1, MathF.Min(width / (borders[0] + borders[2]), height / (borders[1] + borders[3])));
            // With borders of 10 at both sides and a width of 15, the scale is 15 / 20 = 0.75. The
            // size is divided by it, giving 20, because the returned matrix shrinks it again.
            slices = new(borders[0], borders[1], borders[2], borders[3], view, new(width / sx, height / sy));
        }
        else if ((e.Text("fit") ?? piece.Text("fit")) != "stretch")
        {
            // The smaller scale fits the piece in whole, centred: 100 by 40 in a square of 100
            // stays as it is and moves down by 30. The width is cut to what is drawn, so that flip
            // mirrors within it.
            float s = MathF.Min(sx, sy);
            place = place.PreConcat(SKMatrix.CreateTranslation((width - view.Width * s) / 2, (height - view.Height * s) / 2));
            (sx, sy, width) = (s, s, view.Width * s);
        }
        if (e.Text("flip") != null) place = place.PreConcat(SKMatrix.CreateTranslation(width, 0)).PreConcat(SKMatrix.CreateScale(-1, 1));
        // The last matrix acts first: the view's corner goes to zero, then come scale, flip and
        // place.
        return (place.PreConcat(SKMatrix.CreateScale(sx, sy)).PreConcat(SKMatrix.CreateTranslation(-view.Left, -view.Top)), slices);
    }

    /// <summary>Hand lettering, centred on x and standing on y. Needs no font.</summary>
    void Word(XElement e, Manner manner)
    {
        float size = e.Number("size", 30), gap = size * 0.12f, width = 0;
        var letters = new List<(float X, DrawingFile File, XElement Sign)>();
        foreach (char c in e.Value.Trim().ToLowerInvariant())
        {
            if (c == ' ')
            {
                width += size * 0.45f;
                continue;
            }
            var (file, sign) = kit.Sign(c);
            letters.Add((width, file, sign));
            if (sign.ViewBox() is { } view) width += size * view.Width / view.Height + gap;
        }
        // Ink widths don't grow with a piece, so the scale is multiplied in here to keep the
        // letters equally bold at every size.
        var pen = manner with
        {
            Ink = e.Number("ink", size * 0.12f) * manner.Scale, InkColour = e.Text("fill") != null ? manner.Fill : manner.InkColour
        };
        // The gap after the last letter doesn't count: two letters 30 wide with gaps of 6 make 72,
        // so the word starts 33 left of x.
        float left = e.Number("x") - (width - gap) / 2, top = e.Number("y") - size;
        foreach (var (x, file, sign) in letters)
        {
            // Only the height is given, so Place finds the width from the sign's view box.
            var place = new XElement("use", new XAttribute("x", left + x), new XAttribute("y", top), new XAttribute("height", size));
            Piece(place, file, sign, pen);
        }
    }
}
