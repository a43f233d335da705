/*
 * Gives each code point the class by which Bidi orders it. Of first tries a list of single code
 * points and ranges; whatever isn't there goes to OfCategory, which judges by the Unicode category
 * and, for letters and punctuation, by the ranges of right-to-left scripts.
 */
using System.Globalization;
using System.Text;

namespace Zeza.Engine;

/// <summary>How a char takes part in the order of a line, named as in the Unicode Bidirectional Algorithm.</summary>
enum BidiClass : byte { L, R, AL, EN, ES, ET, AN, CS, NSM, BN, B, S, WS, ON, LRI, RLI, FSI, PDI }

static class BidiClasses
{
    public static BidiClass Of(Rune rune)
    {
        int c = rune.Value;
        // The list has to come before the categories, which would make ON of the plus sign, a
        // MathSymbol, and BN of the mark U+200E, a Format char.
        return c switch
        {
            >= '0' and <= '9' or 0xB2 or 0xB3 or 0xB9 or >= 0x6F0 and <= 0x6F9 or >= 0xFF10 and <= 0xFF19 => BidiClass.EN,
            0x2070 or >= 0x2074 and <= 0x2079 or >= 0x2080 and <= 0x2089 or >= 0x1D7CE and <= 0x1D7FF => BidiClass.EN,
            >= 0x660 and <= 0x669 or 0x66B or 0x66C or >= 0x600 and <= 0x605 or 0x6DD => BidiClass.AN,
            '+' or '-' or 0x207A or 0x207B or 0x208A or 0x208B or 0x2212 or 0xFB29 or 0xFE62 or 0xFE63 or 0xFF0B or 0xFF0D => BidiClass.ES,
            ',' or '.' or '/' or ':' or 0xA0 or 0x60C or 0x202F or 0x2044 or 0xFF0C or 0xFF0E or 0xFF0F or 0xFF1A => BidiClass.CS,
            '#' or '%' or 0xB0 or 0xB1 or 0x609 or 0x60A or 0x66A or >= 0x2030 and <= 0x2034 or 0x2213 or 0xFF03 or 0xFF05 => BidiClass.ET,
            '\n' or '\r' or 0x1C or 0x1D or 0x1E or 0x85 or 0x2029 => BidiClass.B,
            '\t' or 0x0B or 0x1F => BidiClass.S,
            0x0C or 0x2028 => BidiClass.WS,
            0x200E => BidiClass.L,
            0x200F => BidiClass.R,
            0x61C => BidiClass.AL,
            0x2066 => BidiClass.LRI,
            0x2067 => BidiClass.RLI,
            0x2068 => BidiClass.FSI,
            0x2069 => BidiClass.PDI,
            _ => OfCategory(c, Rune.GetUnicodeCategory(rune)),
        };
    }

    /// <summary>
    /// The order of the arms counts: marks are taken out before the scripts, so an Arabic vowel
    /// sign is NSM and not AL. The Arabic question mark U+061F is punctuation but not below 0x61B,
    /// so it is AL.
    /// </summary>
    static BidiClass OfCategory(int c, UnicodeCategory category) => category switch
    {
        UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark => BidiClass.NSM,
        UnicodeCategory.Format or UnicodeCategory.Control => BidiClass.BN,
        UnicodeCategory.SpaceSeparator => BidiClass.WS,
        UnicodeCategory.CurrencySymbol when c != 0x60B => BidiClass.ET,
        UnicodeCategory.OtherSymbol or UnicodeCategory.MathSymbol or UnicodeCategory.ModifierSymbol or UnicodeCategory.OtherNumber => BidiClass.ON,
        _ when IsArabic(c) => IsPunctuation(category) && c is < 0x61B or 0xFD3E or 0xFD3F ? BidiClass.ON : BidiClass.AL,
        _ when IsHebrew(c) => BidiClass.R,
        _ when IsPunctuation(category) => BidiClass.ON,
        _ => BidiClass.L,
    };

    static bool IsArabic(int c) =>
        c is >= 0x600 and <= 0x7BF or >= 0x860 and <= 0x8FF or >= 0xFB50 and <= 0xFDFF or >= 0xFE70 and <= 0xFEFE or >= 0x1EC70 and <= 0x1EEFF;

    /// <summary>
    /// Wider than its name: NKo from 0x7C0 on and other right-to-left scripts get R as well.
    /// </summary>
    static bool IsHebrew(int c) =>
        c is >= 0x590 and <= 0x5FF or >= 0x7C0 and <= 0x85F or >= 0xFB1D and <= 0xFB4F or >= 0x10800 and <= 0x10FFF or >= 0x1E800 and <= 0x1EFFF;

    /// <summary>
    /// Relies on the punctuation categories being neighbours in the enum.
    /// </summary>
    static bool IsPunctuation(UnicodeCategory category) =>
        category is >= UnicodeCategory.ConnectorPunctuation and <= UnicodeCategory.OtherPunctuation;
}
