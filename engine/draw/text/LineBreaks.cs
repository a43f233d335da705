using System.Globalization;

namespace Zeza.Engine;

/// <summary>
/// Where a line may end: after spaces and hyphens, between Chinese and Japanese signs that may part, and between Thai
/// syllables, which are written without spaces.
/// </summary>
static class LineBreaks
{
    public enum Kind : byte
    {
        /// <summary>Within what is one sign to the reader; never broken.</summary>
        Never,
        /// <summary>Within a word; broken only where the word is wider than its line.</summary>
        Forced,
        Good,
        /// <summary>Where a reader would pause: between words, clauses and sentences.</summary>
        Pause,
    }

    const string NeverFirst =
        "、。，．・：；？！゛゜ヽヾゝゞ々ー–—’”）〕］｝〉》」』】〙〗〟°′″℃¢％‰ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ…‥～〜)]},.!?:;%»›/";

    const string NeverLast = "‘“（〔［｛〈《「『【〘〖〝$£¥￥＄([{«‹#";

    /// <summary>For each char, whether a line may begin with it.</summary>
    public static Kind[] Find(string text)
    {
        var kinds = new Kind[text.Length];
        int last = 0;
        for (int i = 0; i < text.Length; i += StringInfo.GetNextTextElementLength(text, i))
        {
            if (i > 0) kinds[i] = !MayPart(text, last, i) ? Kind.Forced : IsPause(text, last, i) ? Kind.Pause : Kind.Good;
            last = i;
        }
        return kinds;
    }

    static bool MayPart(string text, int last, int next)
    {
        char a = text[next - 1], b = text[next];
        if (a is '\n' or '\u200B') return true;
        if (b is ' ' or '\n' or '\t' or '\u3000' or '\u00A0' or '\u202F' or '\u2060' || a is '\u00A0' or '\u202F' or '\u2060') return false;
        if (a is ' ' or '\t' or '\u3000') return !IsLoosePunctuation(text, last, b);
        if (NeverFirst.Contains(b) || NeverLast.Contains(text[last])) return false;
        if (a is '-' or '\u2010' or '–' or '—' or '/') return last > 0 && char.IsLetter(text[last - 1]) && char.IsLetter(b);
        if (IsThai(a) && IsThai(b)) return ThaiMayPart(text, next);
        return IsSquare(text, last) || IsSquare(text, next);
    }

    // Signs without spaces pause at their punctuation, and Japanese ones also where a word begins after an ending.
    static bool IsPause(string text, int last, int next)
    {
        char a = text[next - 1], b = text[next];
        if (IsThai(a) && IsThai(b)) return false;
        if (!IsSquare(text, last) && !IsSquare(text, next)) return true;
        return char.IsWhiteSpace(a) || char.IsPunctuation(a) || char.IsPunctuation(b) || JapaneseEndings.Contains(a) && b is < '\u3041' or > '\u309F';
    }

    const string JapaneseEndings = "かがくすただてでとなにのはへもやらるをい";

    // French sets a space before such signs and within its quotes.
    static bool IsLoosePunctuation(string text, int space, char next) =>
        next is '!' or '?' or ':' or ';' or '»' or '%' || space > 0 && text[space - 1] == '«';

    static bool IsSquare(string text, int i) => text[i] switch
    {
        >= '\u2E80' and <= '\u4DBF' or >= '\u4E00' and <= '\u9FFF' or >= '\uF900' and <= '\uFAFF' or >= '\uFE30' and <= '\uFE4F' => true,
        >= '\uFF01' and <= '\uFF9F' => true,
        >= '\uD83C' and <= '\uD83E' or >= '\uD840' and <= '\uD888' => true,
        _ => false,
    };

    static bool IsThai(char c) => c is >= '\u0E01' and <= '\u0E5B';

    // Without a dictionary: a vowel written in front begins a syllable, a silenced letter and the signs of repetition and
    // omission end one, and some words are so frequent, and so seldom part of others, that they can be told by sight.
    static bool ThaiMayPart(string text, int next)
    {
        char a = text[next - 1], b = text[next];
        if (b is 'ะ' or 'า' or 'ำ' or 'ๆ' or 'ฯ' or 'ๅ' || a is >= 'เ' and <= 'ไ') return false;
        if (a == 'ะ') return StartsOrEnds(ThaiLast, text.AsSpan(0, next), atEnd: true);
        return b is >= 'เ' and <= 'ไ' || a is 'ๆ' or 'ฯ' or '\u0E4C' || StartsOrEnds(ThaiFirst, text.AsSpan(next), atEnd: false);
    }

    static readonly string[] ThaiLast = ["และ", "จะ", "นะ", "เพราะ", "เยอะ"];

    static readonly string[] ThaiFirst =
    [
        "ที่", "ของ", "จะ", "กับ", "จาก", "คือ", "หรือ", "ถ้า", "อยู่", "ต้อง", "คุณ", "ฉัน", "มัน", "พบ", "ความ", "ผู้", "ด้วย", "ช่วย", "ซึ่ง",
        "ยัง", "อีก", "ทุก", "จึง", "ตอน", "หนึ่ง", "ห้อง", "กุญแจ", "ประตู", "กล่อง", "หนังสือ", "ค้นหา", "ตัว", "ถูก", "สามารถ",
    ];

    static bool StartsOrEnds(string[] words, ReadOnlySpan<char> text, bool atEnd)
    {
        foreach (string word in words)
            if (atEnd ? text.EndsWith(word) : text.StartsWith(word))
                return true;
        return false;
    }
}
