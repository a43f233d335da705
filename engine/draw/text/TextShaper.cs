/*
 * Cuts a paragraph into clusters, gives each a script, a bidi level and a face, and has each
 * stretch of matching neighbours shaped as one glyph run. TextLayout makes one instance for a text
 * and calls Shape paragraph by paragraph. Places count chars of the whole text; only the bidi
 * levels count from the paragraph's start. Shape refills a shared list, so calls on one instance
 * must not overlap.
 */
using System.Globalization;
using System.Text;
using HarfBuzzSharp;

namespace Zeza.Engine;

/// <summary>Turns paragraphs into glyph runs: each part of a text in the face, script and direction it needs.</summary>
sealed class TextShaper(Fonts fonts, string text, List<TextSpan> spans, TextStyle style)
{
    const string Inherited = "Zinh";

    readonly List<GlyphRun> runs = [];
    /// <summary>
    /// Each char is swapped for exactly one, so places found in the text hold here too.
    /// </summary>
    readonly string shown = string.Create(text.Length, text, (to, from) =>
    {
        for (int i = 0; i < to.Length; i++) to[i] = from[i] is '\t' ? ' ' : char.IsControl(from[i]) ? '\u200B' : from[i];
    });
    readonly string language = style.Language ?? fonts.Language;
    /// <summary>
    /// Judged from the whole text, so one kana in any paragraph decides for all of them.
    /// </summary>
    readonly string forms = FormsOf(text, style.Language ?? fonts.Language);

    struct Cluster
    {
        public int Start, End;
        public byte Level;
        public bool Bold;
        public string Script;
        public FontFace? Face;
    }

    /// <summary>The runs of a paragraph in the order of the text.</summary>
    public List<GlyphRun> Shape(int start, int end, bool rightToLeft)
    {
        runs.Clear();
        var clusters = Clusters(start, end, Bidi.Levels(text.AsSpan(start, end - start), rightToLeft));
        for (int i = 0, from = 0; i < clusters.Length; i++)
        {
            if (i + 1 < clusters.Length && Together(clusters[i], clusters[i + 1])) continue;
            var first = clusters[from];
            from = i + 1;
            if (first.Face == null) continue;
            var script = Script.Parse(first.Script);
            runs.Add(first.Face.Shape(shown, first.Start, clusters[i].End, first.Level, script, language));
        }
        return [.. runs];
    }

    /// <summary>
    /// Bold needn't be compared, as it only matters in choosing the face.
    /// </summary>
    static bool Together(in Cluster a, in Cluster b) => a.Face == b.Face && a.Level == b.Level && a.Script == b.Script;

    Cluster[] Clusters(int start, int end, byte[] levels)
    {
        var clusters = new List<Cluster>(end - start);
        int span = 0;
        for (int i = start, length; i < end; i += length)
        {
            length = StringInfo.GetNextTextElementLength(text, i);
            while (span + 1 < spans.Count && spans[span + 1].Start <= i) span++;
            clusters.Add(new Cluster { Start = i, End = i + length, Level = levels[i - start], Bold = style.Bold || spans[span].Bold, Script = ScriptAt(i) });
        }
        var all = clusters.ToArray();
        ChooseFaces(all);
        return all;
    }

    // Spaces, digits and punctuation take the face of the letters around them, so that words aren't torn apart.
    void ChooseFaces(Cluster[] all)
    {
        for (int i = 0; i < all.Length; i++)
            if (all[i].Script != FontFamily.Symbols) all[i].Face = Find(all[i]);
        // The first pass must be done, since this one looks ahead to the nearest later cluster
        // with a face. Going forwards lets a borrowed face pass on along a row of signs.
        for (int i = 0, next = 0; i < all.Length; i++)
        {
            if (all[i].Face != null) continue;
            while (next < all.Length && (next < i || all[next].Face == null)) next++;
            bool opens = CharUnicodeInfo.GetUnicodeCategory(text, all[i].Start) is UnicodeCategory.OpenPunctuation or UnicodeCategory.InitialQuotePunctuation;
            // In "a (b" the space takes the face of "a", but the bracket tries that of "b" first.
            // Only if no neighbour serves is a face sought for the sign itself.
            if (!(opens && Borrow(all, i, next) || Borrow(all, i, i - 1) || Borrow(all, i, next))) all[i].Face = Find(all[i]);
        }
    }

    /// <summary>
    /// Fails beyond either end of the paragraph. The script is taken along with the face, or
    /// Together would still split the run.
    /// </summary>
    bool Borrow(Cluster[] all, int i, int from)
    {
        if (from < 0 || from == all.Length || all[from].Face is not { IsPicture: false } face || all[from].Bold != all[i].Bold) return false;
        var sign = TextOf(all[i]);
        if (!face.Has(sign) || Fonts.IsPicture(sign)) return false;
        all[i].Face = face;
        all[i].Script = all[from].Script;
        return true;
    }

    FontFace? Find(in Cluster cluster) => fonts.Find(TextOf(cluster), cluster.Script, style.Font, cluster.Bold, forms);

    ReadOnlySpan<char> TextOf(in Cluster cluster) => text.AsSpan(cluster.Start, cluster.End - cluster.Start);

    string ScriptAt(int i)
    {
        // Half a surrogate pair gives no rune. The first rune speaks for its whole cluster.
        var rune = Rune.TryGetRuneAt(text, i, out var whole) ? whole : Rune.ReplacementChar;
        string script = UnicodeFunctions.Default.GetScript(rune.Value).ToString();
        return script is Inherited or "Zzzz" ? FontFamily.Symbols : script;
    }

    /// <summary>Whose forms of the shared Chinese signs a text wants: its own letters tell it, else the language, else the mainland's.</summary>
    static string FormsOf(string text, string language)
    {
        // Kana is looked for first, so a text with both kana and hangul gets "ja".
        if (text.AsSpan().ContainsAnyInRange('\u3041', '\u30FF')) return "ja";
        if (text.AsSpan().ContainsAnyInRange('\uAC00', '\uD7A3')) return "ko";
        return language is "ja" or "ko" or "zh-Hant" ? language : "zh-Hans";
    }
}
