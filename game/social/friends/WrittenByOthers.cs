using System.Globalization;
using System.Text;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Keeps what other games send within bounds: a text must stay in its place, and a time must be one.</summary>
public static class WrittenByOthers
{
    // As many as living scripts need on one letter.
    const int MostMarks = 3;
    const int LongestLine = 48;

    static readonly DateTime earliest = new(2000, 1, 1);

    /// <summary>Cuts a text that is too long, and leaves out what would draw over its neighbours.</summary>
    public static string Text(string text, int longest)
    {
        var (tidy, marks) = (new StringBuilder(), 0);
        Span<char> letter = stackalloc char[2];
        foreach (var rune in text.EnumerateRunes())
        {
            if (tidy.Length + rune.Utf16SequenceLength > longest) return tidy.Append('…').ToString();
            marks = Rune.GetUnicodeCategory(rune) is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark ? marks + 1 : 0;
            if (marks <= MostMarks) tidy.Append(Rune.IsControl(rune) ? " " : letter[..rune.EncodeToUtf16(letter)]);
        }
        return tidy.ToString();
    }

    /// <summary>A name, held to what the player's own is held to.</summary>
    public static string Name(string name) => PlayerIdentity.Tidy(name);

    /// <summary>A place, a level or a number, which stands alone on its line.</summary>
    public static string Line(string text) => Narrow(Text(text, LongestLine), LongestLine);

    /// <summary>Cuts a text that is wider than so many signs that are as wide as they are high: some are as wide as a sentence.</summary>
    public static string Narrow(string text, int widest)
    {
        while (Width(text) > widest) text = text[..^(char.IsLowSurrogate(text[^1]) ? 2 : 1)];
        return text;
    }

    static float Width(string text)
    {
        using var set = new TextLayout(Stage.Current.Fonts, text, new TextStyle { Size = 1, Wrap = false, Tags = false });
        return set.Size.Width;
    }

    /// <summary>Whether something can have been sent then; clocks may differ by a day.</summary>
    public static bool IsSensible(DateTime time) => time > earliest && time < DeviceClock.Now.AddDays(1);
}
