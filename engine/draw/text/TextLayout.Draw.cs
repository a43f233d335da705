using SkiaSharp;

namespace Zeza.Engine;

public sealed partial class TextLayout
{
    /// <summary>All glyphs of one colour; none stands for the style's colour.</summary>
    readonly record struct Ink(Colour? Colour, bool IsPicture);

    readonly List<(Ink Ink, SKTextBlob Blob)> blobs = [];

    /// <summary>Draws with the box's upper left corner at the given point; a colour given here takes the place of the style's.</summary>
    public void Draw(SKCanvas canvas, SKPoint at, float alpha = 1, Colour? colour = null)
    {
        if (alpha <= 0 || blobs.Count == 0) return;
        using var paint = new SKPaint { IsAntialias = true };
        if (style.Shadow is { } shadow)
        {
            using var blur = shadow.Blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, shadow.Blur) : null;
            paint.MaskFilter = blur;
            Under(shadow.Colour, at + new SKPoint(shadow.X, shadow.Y));
            paint.MaskFilter = null;
        }
        if (style.Outline is { } outline)
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            paint.StrokeJoin = SKStrokeJoin.Round;
            paint.StrokeWidth = outline.Width * 2 * Scale;
            Under(outline.Colour, at);
            paint.Style = SKPaintStyle.Fill;
        }
        foreach (var (ink, blob) in blobs)
        {
            var own = ink.Colour ?? colour ?? style.Colour;
            paint.Color = own.WithAlpha(own.A * alpha).ToSkia();
            canvas.DrawText(blob, at.X, at.Y, paint);
        }

        void Under(Colour under, SKPoint place)
        {
            // Where letters fade, what lies under them fades faster, or it would show through.
            paint.Color = under.WithAlpha(under.A * alpha * alpha).ToSkia();
            foreach (var (ink, blob) in blobs)
                if (!ink.IsPicture) canvas.DrawText(blob, place.X, place.Y, paint);
        }
    }

    /// <summary>Gathers all glyphs of a colour into one piece that is drawn with one call.</summary>
    void MakeBlobs()
    {
        var builders = new Dictionary<Ink, SKTextBlobBuilder>();
        for (int i = 0; i < parts.Count; i++)
        {
            float baseline = lines[i].Box.Top + Ascent * Em;
            foreach (var part in parts[i]) Add(part, baseline, builders);
        }
        foreach (var (ink, builder) in builders)
        {
            if (builder.Build() is { } blob) blobs.Add((ink, blob));
            builder.Dispose();
        }
    }

    void Add(Part part, float baseline, Dictionary<Ink, SKTextBlobBuilder> builders)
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
            var ink = new Ink(colour, face.IsPicture);
            if (!builders.TryGetValue(ink, out var builder)) builders[ink] = builder = new SKTextBlobBuilder();
            builder.AddPositionedRun(ids, font, places);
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
    }
}
