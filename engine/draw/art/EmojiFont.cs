using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Zeza.Engine.Art;

/// <summary>The colour emoji font that props are drawn with.</summary>
internal static class EmojiFont
{
    private static readonly Lazy<(SKTypeface Face, SKShaper Shaper)> Loaded = new(Load);

    /// <summary>One picture sign, also one that is put together from several letters, standing on 0, 0 and centred there.</summary>
    public static SKTextBlob Sign(string text, float size)
    {
        var (face, shaper) = Loaded.Value;
        using var font = new SKFont(face, size);
        SKShaper.Result shaped;
        lock (shaper) shaped = shaper.Shape(text, font);
        using var builder = new SKTextBlobBuilder();
        var run = builder.AllocatePositionedRun(font, shaped.Codepoints.Length);
        run.SetGlyphs([.. shaped.Codepoints.Select(c => (ushort)c)]);
        run.SetPositions([.. shaped.Points.Select(p => new SKPoint(p.X - shaped.Width / 2, p.Y))]);
        return builder.Build()!;
    }

    private static (SKTypeface, SKShaper) Load()
    {
        string? file = Drawing.FontFolder is { } folder && Directory.Exists(folder)
            ? Directory.EnumerateFiles(folder, "*Emoji*.ttf", SearchOption.AllDirectories).Order(StringComparer.Ordinal).FirstOrDefault() : null;
        var face = file != null ? SKTypeface.FromFile(file) : SKFontManager.Default.MatchCharacter(0x1F9F8);
        return face != null ? (face, new SKShaper(face)) : throw new FormatException("a <prop> needs the colour emoji font, which is not there");
    }
}
