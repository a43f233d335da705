using SkiaSharp;

namespace Zeza.Engine;

public sealed partial class TextLayout
{
    /// <summary>All glyphs of one colour; none stands for the style's colour.</summary>
    /// <param name="Own">Draws those that have colours of their own.</param>
    readonly record struct Ink(Colour? Colour, ColourGlyphs? Own);

    readonly record struct Coloured(ColourGlyphs Of, ushort Id, SKPoint At, float Size);

    readonly List<(Ink Ink, SKTextBlob Blob)> blobs = [];
    readonly List<Coloured> signs = [];
    readonly SKPaint paint = new() { IsAntialias = true };
    Dictionary<Ink, SKPath>? shapes;

    /// <summary>Draws with the box's upper left corner at the given point; a colour given here takes the place of the style's.</summary>
    /// <param name="turned">Has the letters drawn as shapes: as glyphs they would be made anew, and kept, for each angle.</param>
    public void Draw(SKCanvas canvas, SKPoint at, float alpha = 1, Colour? colour = null, bool turned = false)
    {
        if (alpha <= 0 || blobs.Count == 0 && signs.Count == 0) return;
        if (style.Outline is { } outline)
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            paint.StrokeJoin = SKStrokeJoin.Round;
            paint.StrokeWidth = outline.Width * 2 * Scale;
            // Where letters fade, what lies under them fades faster, or it would show through.
            paint.Color = outline.Colour.WithAlpha(outline.Colour.A * alpha * alpha).ToSkia();
            foreach (var (ink, blob) in blobs) Write(ink, blob);
            paint.Style = SKPaintStyle.Fill;
        }
        foreach (var (ink, blob) in blobs)
        {
            var own = ink.Colour ?? colour ?? style.Colour;
            paint.Color = own.WithAlpha(own.A * alpha).ToSkia();
            Write(ink, blob);
        }
        paint.Color = SKColors.White.WithAlpha((byte)MathF.Round(255 * alpha));
        foreach (var sign in signs) sign.Of.Draw(canvas, sign.Id, at + sign.At, sign.Size, alpha < 1 ? paint : null);

        void Write(Ink ink, SKTextBlob blob)
        {
            if (!turned)
            {
                canvas.DrawText(blob, at.X, at.Y, paint);
                return;
            }
            canvas.Translate(at);
            canvas.DrawPath((shapes ??= MakeShapes())[ink], paint);
            canvas.Translate(-at.X, -at.Y);
        }
    }

    /// <summary>Gathers all glyphs of a colour into one piece that is drawn with one call, and beside them the signs that have colours of their own.</summary>
    void MakeBlobs()
    {
        var builders = new Dictionary<Ink, SKTextBlobBuilder>();
        ForEachRun((ink, font, ids, places) =>
        {
            if (ink.Own is { } own)
            {
                foreach (var (id, place) in ids.Zip(places)) signs.Add(new(own, id, place, font.Size));
                return;
            }
            if (!builders.TryGetValue(ink, out var builder)) builders[ink] = builder = new SKTextBlobBuilder();
            builder.AddPositionedRun(ids, font, places);
        });
        foreach (var (ink, builder) in builders)
        {
            if (builder.Build() is { } blob) blobs.Add((ink, blob));
            builder.Dispose();
        }
    }

    Dictionary<Ink, SKPath> MakeShapes()
    {
        var builders = new Dictionary<Ink, SKPathBuilder>();
        ForEachRun((ink, font, ids, places) =>
        {
            if (ink.Own is not null) return;
            if (!builders.TryGetValue(ink, out var builder)) builders[ink] = builder = new SKPathBuilder();
            foreach (var (id, place) in ids.Zip(places))
            {
                using var glyph = font.GetGlyphPath(id);
                if (glyph is not null) builder.AddPath(glyph, place.X, place.Y);
            }
        });
        return builders.ToDictionary(one => one.Key, one => one.Value.Detach());
    }

    void ForEachRun(Action<Ink, SKFont, ushort[], SKPoint[]> take)
    {
        for (int i = 0; i < parts.Count; i++)
            foreach (var part in parts[i]) ForEachRun(part, lines[i].Box.Top + Ascent * Em, take);
    }

    void ForEachRun(Part part, float baseline, Action<Ink, SKFont, ushort[], SKPoint[]> take)
    {
        var face = part.Run.Face;
        using var font = new SKFont(face.Typeface, Em * face.Scale) { Subpixel = true, Hinting = SKFontHinting.None, Embolden = face.Thicken };
        var glyphs = part.Glyphs;
        float x = part.Left;
        for (int i = 0, end; i < glyphs.Length; i = end)
        {
            var colour = ColourAt(glyphs[i].Cluster);
            for (end = i + 1; end < glyphs.Length && ColourAt(glyphs[end].Cluster) == colour;) end++;

            var ids = new ushort[end - i];
            var places = new SKPoint[ids.Length];
            for (int k = 0; k < ids.Length; k++)
            {
                var glyph = glyphs[i + k];
                (ids[k], places[k]) = (glyph.Id, new SKPoint(x + glyph.X * Em, baseline + (glyph.Y - face.Lift) * Em));
                x += glyph.Advance * Em;
            }
            take(new Ink(colour, face.Colours), font, ids, places);
        }
    }

    Colour? ColourAt(int index)
    {
        int span = spans.Count - 1;
        while (spans[span].Start > index) span--;
        return spans[span].Colour;
    }

    public void Dispose()
    {
        foreach (var (_, blob) in blobs) blob.Dispose();
        blobs.Clear();
        signs.Clear();
        paint.Dispose();
        foreach (var shape in shapes?.Values.ToList() ?? []) shape.Dispose();
        shapes = null;
    }
}
