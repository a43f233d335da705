/*
 * Plays the drawing instructions that a font keeps for coloured glyphs in its COLR table, with
 * colours from CPAL. The constructor reads the palette and notes where each glyph's first
 * instruction lies; Draw has Record turn them into a picture once and then only places and scales
 * it. Paint walks the tree of instructions on a canvas, and Fill makes a paint of those branches
 * that are just a colour or gradient. Instructions are known by their byte offset in data, and
 * coordinates stay in the font's units, y up, until Draw flips them.
 */
using System.Buffers.Binary;
using System.Collections.Concurrent;
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>The coloured signs of a font, drawn by its own instructions: the text libraries of Windows and macOS don't know their newest form, and would leave them out.</summary>
sealed class ColourGlyphs
{
    // Each instruction has a second form, with values that vary, behind it.
    const int Layers = 1, Plain = 2, Linear = 4, Radial = 6, Sweep = 8, Shape = 10, Sign = 11, Composite = 32;

    const int TextColour = 0xFFFF;

    // By the font's numbers.
    static readonly SKBlendMode[] modes =
    [
        SKBlendMode.Clear, SKBlendMode.Src, SKBlendMode.Dst, SKBlendMode.SrcOver, SKBlendMode.DstOver, SKBlendMode.SrcIn, SKBlendMode.DstIn,
        SKBlendMode.SrcOut, SKBlendMode.DstOut, SKBlendMode.SrcATop, SKBlendMode.DstATop, SKBlendMode.Xor, SKBlendMode.Plus, SKBlendMode.Screen,
        SKBlendMode.Overlay, SKBlendMode.Darken, SKBlendMode.Lighten, SKBlendMode.ColorDodge, SKBlendMode.ColorBurn, SKBlendMode.HardLight,
        SKBlendMode.SoftLight, SKBlendMode.Difference, SKBlendMode.Exclusion, SKBlendMode.Multiply, SKBlendMode.Hue, SKBlendMode.Saturation,
        SKBlendMode.Color, SKBlendMode.Luminosity,
    ];

    static readonly SKShaderTileMode[] beyond = [SKShaderTileMode.Clamp, SKShaderTileMode.Repeat, SKShaderTileMode.Mirror];

    readonly byte[] data;
    readonly SKColor[] palette;
    readonly Dictionary<ushort, int> signs = [];
    readonly SKFont outlines;
    /// <summary>
    /// Threads that race may each make a Lazy, but GetOrAdd hands out only the stored one, so a
    /// glyph is recorded once. The null of a glyph without colours is kept too.
    /// </summary>
    readonly ConcurrentDictionary<ushort, Lazy<SKPicture?>> pictures = new();
    readonly int em, layers;

    ColourGlyphs(SKTypeface typeface, byte[] data, byte[] colours)
    {
        (this.data, em) = (data, typeface.UnitsPerEm);
        // At this size outlines come in the same units as the instructions' coordinates.
        outlines = new SKFont(typeface, em) { Hinting = SKFontHinting.None, Subpixel = true };
        palette = new SKColor[BinaryPrimitives.ReadUInt16BigEndian(colours.AsSpan(2))];
        int first = BinaryPrimitives.ReadInt32BigEndian(colours.AsSpan(8));
        for (int i = 0; i < palette.Length; i++)
        {
            var colour = colours.AsSpan(first + 4 * i, 4);
            palette[i] = new SKColor(colour[2], colour[1], colour[0], colour[3]);
        }
        int list = Int(14);
        layers = Int(18);
        // Entries take 6 bytes, a glyph number and an offset from the list's start: with the list
        // at 34, the first entry is at 38, and an offset of 100 leads to 134.
        for (int i = 0, at = list + 4; i < Int(list); i++, at += 6) signs[UShort(at)] = list + Int(at + 2);
    }

    /// <summary>None if the font has no signs of that form.</summary>
    public static ColourGlyphs? Of(SKTypeface typeface) =>
        typeface.TryGetTableData(Tag("COLR"), out byte[] signs) && typeface.TryGetTableData(Tag("CPAL"), out byte[] colours) && signs.Length > 34 && signs[1] > 0
            ? new ColourGlyphs(typeface, signs, colours) : null;

    static uint Tag(string name) => (uint)(name[0] << 24 | name[1] << 16 | name[2] << 8 | name[3]);

    /// <summary>Draws a sign standing on a place; nothing, if it has no colours.</summary>
    /// <param name="size">Of an em.</param>
    public void Draw(SKCanvas canvas, ushort glyph, SKPoint at, float size, SKPaint? paint = null)
    {
        if (pictures.GetOrAdd(glyph, id => new(() => Record(id))).Value is not { } picture) return;
        int before = canvas.Save();
        canvas.Translate(at);
        canvas.Scale(size / em, -size / em); // The font's y points up.
        canvas.DrawPicture(picture, paint);
        canvas.RestoreToCount(before);
    }

    SKPicture? Record(ushort glyph)
    {
        if (!signs.TryGetValue(glyph, out int sign)) return null;
        using var recorder = new SKPictureRecorder();
        Paint(recorder.BeginRecording(new SKRect(-em, -em, 2 * em, 2 * em)), sign);
        return recorder.EndRecording();
    }

    /// <summary>
    /// An instruction leaves the canvas as it found it: the last line undoes its moves, clips and
    /// layers, which is why the cases break and don't return.
    /// </summary>
    void Paint(SKCanvas canvas, int at)
    {
        int before = canvas.Save();
        switch (data[at])
        {
            case Layers:
                // The layers' offsets follow a count of 4 bytes: three layers from number 5 on
                // have theirs at layers + 24, 28 and 32. Later layers cover earlier ones.
                for (int i = 0; i < data[at + 1]; i++) Paint(canvas, layers + Int(layers + 4 + 4 * (Int(at + 2) + i)));
                break;
            case Shape:
                using (var shape = ShapeOf(UShort(at + 4)))
                {
                    if (shape is null) break;
                    // A mere colour or gradient is drawn straight into the outline; anything else
                    // is painted with the outline as a clip.
                    if (Fill(Next(at), SKMatrix.Identity) is { } fill)
                    {
                        canvas.DrawPath(shape, fill);
                        fill.Dispose();
                        break;
                    }
                    canvas.ClipPath(shape, antialias: true);
                    Paint(canvas, Next(at));
                }
                break;
            case Sign:
                if (signs.TryGetValue(UShort(at + 1), out int other)) Paint(canvas, other);
                break;
            case Composite:
                using (var mode = new SKPaint { BlendMode = modes[data[at + 4]] })
                {
                    // The backdrop gets a layer of its own, so that the mode blends the second
                    // part with it alone and not with what the canvas already held. Restoring the
                    // canvas merges both layers.
                    canvas.SaveLayer();
                    Paint(canvas, at + Int24(at + 5));
                    canvas.SaveLayer(mode);
                    Paint(canvas, Next(at));
                }
                break;
            case >= 12 and < Composite:
                canvas.Concat(Move(at));
                Paint(canvas, Next(at));
                break;
            default:
                if (Fill(at, SKMatrix.Identity) is { } everywhere)
                {
                    canvas.DrawPaint(everywhere);
                    everywhere.Dispose();
                }
                break;
        }
        canvas.RestoreToCount(before);
    }

    SKPath? ShapeOf(ushort glyph)
    {
        // Recordings share this one font object and may run on several threads. Its outlines have
        // y pointing down and are flipped to match the instructions.
        lock (outlines)
        {
            var shape = outlines.GetGlyphPath(glyph);
            shape?.Transform(SKMatrix.CreateScale(1, -1));
            return shape;
        }
    }

    /// <summary>A colour or gradient, perhaps moved; none for anything else.</summary>
    SKPaint? Fill(int at, SKMatrix moved)
    {
        int kind = data[at] & ~1;
        // Moves are gathered for the shader instead of the canvas, so the gradient moves and the
        // outline around it doesn't. PreConcat lets the inner move act first.
        if (kind is >= 12 and < Composite) return Fill(Next(at), moved.PreConcat(Move(at)));
        if (data[at] is < Plain or >= Shape) return null;
        if (kind == Plain) return new SKPaint { IsAntialias = true, Color = Colour(UShort(at + 1), Share(at + 3)) };

        // A stop of the second form is 4 bytes longer; the extra bytes are skipped.
        var (colours, stops, mode) = ColoursOf(Next(at), stopLength: data[at] == kind ? 6 : 10);
        float V(int number) => Short(at + 4 + 2 * number);
        // A sweep's angles are stored as shares of a half turn, less one: -1 becomes 0 degrees, 0
        // becomes 180.
        using var shader = kind switch
        {
            Linear => LinearOf(new(V(0), V(1)), new(V(2), V(3)), new(V(4), V(5)), colours, stops, mode, moved),
            Radial => RadialOf(new(V(0), V(1)), UShort(at + 8), new(V(3), V(4)), UShort(at + 14), colours, stops, mode, moved),
            _ => SKShader.CreateSweepGradient(new(V(0), V(1)), colours, stops, mode, (Share(at + 8) + 1) * 180, (Share(at + 10) + 1) * 180, moved),
        };
        return new SKPaint { IsAntialias = true, Shader = shader };
    }

    // The third point turns the stripes.
    static SKShader LinearOf(SKPoint from, SKPoint to, SKPoint turned, SKColor[] colours, float[] stops, SKShaderTileMode mode, SKMatrix moved)
    {
        SKPoint way = to - from, stripe = turned - from;
        // Takes away the part of the way that runs along the stripes, so that the colours change
        // at right angles to them: a way of (10, 10) with a stripe of (0, 5) has a share of 2 and
        // becomes (10, 0).
        float length = stripe.X * stripe.X + stripe.Y * stripe.Y, share = length == 0 ? 0 : (way.X * stripe.X + way.Y * stripe.Y) / length;
        way = new SKPoint(way.X - share * stripe.X, way.Y - share * stripe.Y);
        var (first, last) = Spread(stops);
        return SKShader.CreateLinearGradient(Along(first), Along(last), colours, stops, mode, moved);

        SKPoint Along(float at) => new(from.X + at * way.X, from.Y + at * way.Y);
    }

    static SKShader RadialOf(SKPoint from, float radius, SKPoint to, float toRadius, SKColor[] colours, float[] stops, SKShaderTileMode mode, SKMatrix moved)
    {
        var (first, last) = Spread(stops);
        return SKShader.CreateTwoPointConicalGradient(Along(first), Radius(first), Along(last), Radius(last), colours, stops, mode, moved);

        SKPoint Along(float at) => new(from.X + at * (to.X - from.X), from.Y + at * (to.Y - from.Y));
        float Radius(float at) => MathF.Max(0, radius + at * (toRadius - radius));
    }

    /// <summary>The library wants stops from 0 to 1: where they lie otherwise, the gradient itself is longer or shorter.</summary>
    static (float First, float Last) Spread(float[] stops)
    {
        // Needs sorted stops and changes them in place, so it must run before they go to the
        // shader. Stops 0.5, 1 and 1.5 become 0, 0.5 and 1, and the ends returned are 0.5 and 1.5.
        // Stops that share one place stay as they are.
        var (first, last) = (stops[0], stops[^1]);
        if (last <= first) return (0, 1);
        for (int i = 0; i < stops.Length; i++) stops[i] = (stops[i] - first) / (last - first);
        return (first, last);
    }

    (SKColor[] Colours, float[] Stops, SKShaderTileMode Mode) ColoursOf(int line, int stopLength)
    {
        // The sort is stable, so two colours at one stop keep their order and make a hard edge.
        var stops = Enumerable.Range(0, UShort(line + 1)).Select(i => line + 3 + i * stopLength).OrderBy(Share).ToArray();
        return ([.. stops.Select(stop => Colour(UShort(stop + 2), Share(stop + 4)))], [.. stops.Select(Share)], beyond[data[line]]);
    }

    SKColor Colour(int number, float alpha)
    {
        var colour = number == TextColour ? SKColors.Black : palette[number];
        return colour.WithAlpha((byte)MathF.Round(colour.Alpha * Math.Clamp(alpha, 0, 1)));
    }

    SKMatrix Move(int at)
    {
        // The lowest bit only tells the two forms apart. V reads a number as font units, S as a
        // share, where 1 is full scale or a half turn.
        int kind = data[at] & ~1;
        float V(int number) => Short(at + 4 + 2 * number);
        float S(int number) => Share(at + 4 + 2 * number);
        return kind switch
        {
            12 => Whole(at + Int24(at + 4)),
            14 => SKMatrix.CreateTranslation(V(0), V(1)),
            16 => SKMatrix.CreateScale(S(0), S(1)),
            18 => SKMatrix.CreateScale(S(0), S(1), V(2), V(3)),
            20 => SKMatrix.CreateScale(S(0), S(0)),
            22 => SKMatrix.CreateScale(S(0), S(0), V(1), V(2)),
            24 => SKMatrix.CreateRotationDegrees(S(0) * 180),
            26 => SKMatrix.CreateRotationDegrees(S(0) * 180, V(1), V(2)),
            28 => Skew(S(0), S(1)),
            _ => SKMatrix.CreateTranslation(V(2), V(3)).PreConcat(Skew(S(0), S(1))).PreConcat(SKMatrix.CreateTranslation(-V(2), -V(3))),
        };
    }

    /// <summary>
    /// An x of 0.25 is 45 degrees: a point at height 1 goes 1 to the left.
    /// </summary>
    static SKMatrix Skew(float x, float y) => SKMatrix.CreateSkew(-MathF.Tan(x * MathF.PI), MathF.Tan(y * MathF.PI));

    SKMatrix Whole(int at)
    {
        float F(int number) => Int(at + 4 * number) / 65536f;
        // The numbers are stored column by column, while SKMatrix takes rows; 65536 is 1.
        return new SKMatrix(F(0), F(2), F(4), F(1), F(3), F(5), 0, 0, 1);
    }

    /// <summary>
    /// Offsets count from the start of the instruction that holds them.
    /// </summary>
    int Next(int at) => at + Int24(at + 1);

    short Short(int at) => BinaryPrimitives.ReadInt16BigEndian(data.AsSpan(at));
    ushort UShort(int at) => BinaryPrimitives.ReadUInt16BigEndian(data.AsSpan(at));
    int Int(int at) => BinaryPrimitives.ReadInt32BigEndian(data.AsSpan(at));
    int Int24(int at) => data[at] << 16 | data[at + 1] << 8 | data[at + 2];
    /// <summary>
    /// 16384 is 1, so shares reach from -2 to just below 2.
    /// </summary>
    float Share(int at) => Short(at) / 16384f;
}
