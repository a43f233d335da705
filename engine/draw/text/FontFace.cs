using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Zeza.Engine;

/// <summary>An opened font file: it tells which letters it has, and turns them into glyphs.</summary>
sealed class FontFace : IDisposable
{
    readonly Face face;
    readonly Font font;

    FontFace(string path, SKTypeface typeface, float scale, float lift, bool thicken)
    {
        Typeface = typeface;
        Scale = scale;
        Lift = lift;
        Thicken = thicken;
        IsPicture = Path.GetFileName(path) == FontFamily.Emoji;
        if (IsPicture) Colours = ColourGlyphs.Of(typeface);
        face = new Face((_, tag) => Table(typeface, tag));
        font = new Font(face);
        font.SetFunctionsOpenType();
    }

    public SKTypeface Typeface { get; }

    /// <summary>The size of its letters beside those of other faces.</summary>
    public float Scale { get; }

    /// <summary>How far its letters are raised above the line, as a share of their size.</summary>
    public float Lift { get; }

    /// <summary>Stands in for a bold face that isn't there.</summary>
    public bool Thicken { get; }

    /// <summary>Its glyphs have colours of their own.</summary>
    public bool IsPicture { get; }

    public ColourGlyphs? Colours { get; }

    /// <summary>Opens a font file, or says in the log why it can't be used.</summary>
    public static FontFace? Open(string path, float scale, bool thicken, float lift = 0)
    {
        if (!File.Exists(path))
        {
            Log.Warn($"The font {path} is missing.");
            return null;
        }
        var typeface = SKTypeface.FromFile(path);
        if (typeface is { GlyphCount: > 0 }) return new FontFace(path, typeface, scale, lift, thicken);
        typeface?.Dispose();
        Log.Warn($"The font {path} is damaged and left out.");
        return null;
    }

    // Reading single tables opens a large font in a millisecond; the whole file would take fifty.
    static Blob Table(SKTypeface typeface, uint tag)
    {
        if (!typeface.TryGetTableData(tag, out byte[] table)) return Blob.Empty;
        var pinned = GCHandle.Alloc(table, GCHandleType.Pinned);
        return new Blob(pinned.AddrOfPinnedObject(), table.Length, MemoryMode.ReadOnly, pinned.Free);
    }

    /// <summary>Whether it can show all of a cluster; joiners and selectors need no glyph.</summary>
    public bool Has(ReadOnlySpan<char> cluster)
    {
        foreach (var rune in cluster.EnumerateRunes())
            if (!IsInvisible(rune.Value) && !font.TryGetNominalGlyph(rune.Value, out _))
                return false;
        return true;
    }

    static bool IsInvisible(int rune) =>
        rune is < 0x20 or 0xAD or 0x34F or 0x61C or >= 0x200B and <= 0x200F or >= 0x202A and <= 0x202E or >= 0x2060 and <= 0x206F
            or >= 0xFE00 and <= 0xFE0F or 0xFEFF or >= 0xE0000 and <= 0xE0FFF;

    /// <summary>Shapes a part of a text in the context of the whole, measured in ems.</summary>
    public GlyphRun Shape(ReadOnlySpan<char> text, int start, int end, byte level, Script script, string language)
    {
        using var buffer = new Buffer();
        buffer.AddUtf16(text, start, end - start);
        buffer.Direction = level % 2 == 1 ? Direction.RightToLeft : Direction.LeftToRight;
        buffer.Script = script;
        buffer.Language = new Language(language);
        font.Shape(buffer);

        var infos = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        float em = Scale / face.UnitsPerEm;
        var glyphs = new Glyph[infos.Length];
        for (int i = 0; i < glyphs.Length; i++)
            glyphs[i] = new Glyph((ushort)infos[i].Codepoint, (int)infos[i].Cluster, places[i].XAdvance * em, places[i].XOffset * em, -places[i].YOffset * em);
        return new GlyphRun(this, start, end, level, glyphs);
    }

    public void Dispose()
    {
        font.Dispose();
        face.Dispose();
        Typeface.Dispose();
    }
}

/// <summary>One glyph, measured in ems; its cluster is the place of its first char in the text.</summary>
readonly record struct Glyph(ushort Id, int Cluster, float Advance, float X, float Y);

/// <summary>Neighbouring chars in one face and direction, with their glyphs from left to right.</summary>
sealed record GlyphRun(FontFace Face, int Start, int End, byte Level, Glyph[] Glyphs);
