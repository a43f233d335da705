using System.Globalization;

namespace Zeza.Engine;

/// <summary>Where a line may end: after spaces and hyphens, and in languages without spaces between phrases, at need also between their signs.</summary>
static class LineBreaks
{
    public enum Kind : byte
    {
        /// <summary>Within what is one sign to the reader; never broken.</summary>
        Never,
        /// <summary>Within a word; broken only where the word is wider than its line.</summary>
        Forced,
        /// <summary>Between two signs of a Chinese or Japanese phrase.</summary>
        Good,
        /// <summary>Where a reader would pause: between words, phrases and sentences.</summary>
        Pause,
    }

    const string NeverFirst =
        "、。，．・：；？！゛゜ヽヾゝゞ々ー–—’”）〕］｝〉》」』】〙〗〟°′″℃¢％‰ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ…‥～〜)]},.!?:;%»›/";

    const string NeverLast = "‘“（〔［｛〈《「『【〘〖〝$£¥￥＄([{«‹#";

    /// <summary>For each char, whether a line may begin with it.</summary>
    public static Kind[] Find(string text, Lazy<Phrases> phrases)
    {
        var kinds = new Kind[text.Length];
        int last = 0;
        for (int i = 0; i < text.Length; i += StringInfo.GetNextTextElementLength(text, i))
        {
            if (i > 0) kinds[i] = !MayPart(text, last, i, phrases) ? Kind.Forced : IsPause(text, last, i, phrases) ? Kind.Pause : Kind.Good;
            last = i;
        }
        return kinds;
    }

    static bool MayPart(string text, int last, int next, Lazy<Phrases> phrases)
    {
        char a = text[next - 1], b = text[next];
        if (a is '\n' or '\u200B') return true;
        if (b is ' ' or '\n' or '\t' or '\u3000' or '\u00A0' or '\u202F' or '\u2060' || a is '\u00A0' or '\u202F' or '\u2060') return false;
        if (a is ' ' or '\t' or '\u3000') return !IsLoosePunctuation(text, last, b);
        if (NeverFirst.Contains(b) || NeverLast.Contains(text[last])) return false;
        if (a is '-' or '\u2010' or '–' or '—' or '/') return last > 0 && char.IsLetter(text[last - 1]) && char.IsLetter(b);
        if (IsThai(a) && IsThai(b)) return phrases.Value.BeginsAt(next, text);
        return IsSquare(text, last) || IsSquare(text, next);
    }

    static bool IsPause(string text, int last, int next, Lazy<Phrases> phrases)
    {
        if (!IsSquare(text, last) && !IsSquare(text, next)) return true;
        char a = text[next - 1], b = text[next];
        return char.IsWhiteSpace(a) || char.IsPunctuation(a) || char.IsPunctuation(b) || phrases.Value.BeginsAt(next, text);
    }

    /// <summary>How much a Japanese phrase leans on the next: not at a sentence's end, little after most particles, much if it only describes what follows.</summary>
    public static float Hold(string text, int next) => text[next - 1] switch
    {
        '。' or '！' or '？' or '：' or '…' or '\u3000' or ' ' => 0,
        '、' => 0.1f,
        _ when text[next] is '「' or '『' or '（' => 0.1f,
        var a when "のなたいうぐすつぬぶむる」』）".Contains(a) || IsKanji(a) && IsKanji(text[next]) => 0.5f,
        _ => 0.15f,
    };

    static bool IsKanji(char c) => c is >= '\u4E00' and <= '\u9FFF';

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
}
