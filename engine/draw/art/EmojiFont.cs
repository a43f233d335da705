using System.Collections.Concurrent;
using HarfBuzzSharp;
using SkiaSharp;

namespace Zeza.Engine.Art;

/// <summary>The colour emoji font that props are drawn with.</summary>
static class EmojiFont
{
    static readonly ConcurrentDictionary<string, Lazy<FontFace?>> Faces = new();

    /// <summary>Draws one picture sign, also one that is put together from several letters, standing on 0, 0 and centred there.</summary>
    /// <exception cref="FormatException">The font is not there.</exception>
    public static void Draw(SKCanvas canvas, string text, float size, string fontFolder)
    {
        string file = Path.Combine(fontFolder, FontFamily.Emoji);
        var face = Faces.GetOrAdd(file, f => new(() => FontFace.Open(f, 1, false))).Value
            ?? throw new FormatException($"a <prop> needs the font {FontFamily.Emoji}, which can't be opened");
        if (!face.Has(text)) throw new FormatException($"<prop>: '{text}' is no emoji that the font has");
        GlyphRun run;
        lock (face) run = face.Shape(text, 0, text.Length, 0, Script.Common, "en");

        float x = -run.Glyphs.Sum(g => g.Advance) / 2;
        foreach (var glyph in run.Glyphs)
        {
            face.Colours?.Draw(canvas, glyph.Id, new SKPoint((x + glyph.X) * size, glyph.Y * size), size);
            x += glyph.Advance;
        }
    }
}
