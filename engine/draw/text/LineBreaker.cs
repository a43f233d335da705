namespace Zeza.Engine;

/// <summary>A paragraph's chars and their glyph runs, in the order of the text.</summary>
sealed record Paragraph(int Start, int End, bool RightToLeft, List<GlyphRun> Runs);

/// <summary>The chars of one line; the spaces at its end hang over and don't count in its width.</summary>
readonly record struct BrokenLine(Paragraph Paragraph, int Start, int Visible, int End, float Width);

/// <summary>Breaks shaped paragraphs into lines, for any width without shaping them again; all widths are in ems.</summary>
sealed class LineBreaker
{
    const float Tolerance = 0.001f;

    // Weighing takes longer with each line, and a long text is only read in passing.
    const int MostWeighed = 20;

    readonly string text;
    readonly List<Paragraph> paragraphs;
    readonly Lazy<LineBreaks.Kind[]> kinds;
    readonly float[] advances;

    public LineBreaker(string text, List<Paragraph> paragraphs, Fonts fonts, string language)
    {
        this.text = text;
        this.paragraphs = paragraphs;
        kinds = new(() => LineBreaks.Find(text, new(() => fonts.PhrasesOf(text, language))));
        advances = new float[text.Length];
        foreach (var paragraph in paragraphs)
            foreach (var run in paragraph.Runs)
                foreach (var glyph in run.Glyphs)
                    advances[glyph.Cluster] += glyph.Advance;
    }

    /// <summary>The lines for a width, and whether no more had to be torn than was allowed.</summary>
    public (List<BrokenLine> Lines, bool Whole) Break(float width, LineBreaks.Kind least)
    {
        var lines = new List<BrokenLine>();
        bool whole = true;
        foreach (var paragraph in paragraphs)
        {
            var all = Line(paragraph, paragraph.Start, paragraph.End);
            if (all.Width <= width + Tolerance) lines.Add(all);
            else whole &= Break(paragraph, width, least, lines);
        }
        return (lines, whole);
    }

    bool Break(Paragraph paragraph, float width, LineBreaks.Kind least, List<BrokenLine> lines)
    {
        bool whole = true;
        int start = paragraph.Start, good = start, forced = start;
        float x = 0;
        for (int i = start; i < paragraph.End; i++)
        {
            if (kinds.Value[i] >= least) good = i;
            if (kinds.Value[i] != LineBreaks.Kind.Never) forced = i;
            x += advances[i];
            if (x <= width + Tolerance || IsSpace(i) || forced == start) continue;

            whole &= good > start;
            int end = good > start ? good : forced;
            lines.Add(Line(paragraph, start, end));
            (start, good, forced, x, i) = (end, end, end, 0, end - 1);
        }
        lines.Add(Line(paragraph, start, paragraph.End));
        return whole;
    }

    /// <summary>As many lines as the width needs, of like length.</summary>
    public List<BrokenLine> BreakEvenly(float width, LineBreaks.Kind least)
    {
        var (best, whole) = Break(width, least);
        if (!whole || best.Count == paragraphs.Count) return best;

        float narrow = width / 2, wide = width;
        for (int i = 0; i < 6; i++)
        {
            float middle = (narrow + wide) / 2;
            if (Break(middle, least) is (var lines, true) && lines.Count == best.Count) (best, wide) = (lines, middle);
            else narrow = middle;
        }
        return best;
    }

    /// <summary>As many lines as the width needs, ending where the phrases hold least together; of like length if they are even, else well filled.</summary>
    public List<BrokenLine> BreakLoosely(float width, LineBreaks.Kind least, bool even)
    {
        var (first, whole) = Break(width, least);
        if (!whole || first.Count == paragraphs.Count || first.Count > MostWeighed) return first;
        return [.. paragraphs.SelectMany(paragraph => BreakLoosely(paragraph, first.Count(line => line.Paragraph == paragraph), width, least, even))];
    }

    IEnumerable<BrokenLine> BreakLoosely(Paragraph paragraph, int count, float width, LineBreaks.Kind least, bool even)
    {
        int[] places = [paragraph.Start, .. Enumerable.Range(paragraph.Start, paragraph.End - paragraph.Start).Skip(1).Where(i => kinds.Value[i] >= least), paragraph.End];
        float ideal = even ? Line(paragraph, paragraph.Start, paragraph.End).Width / count : width;

        // The best way to each place, with one line more in each round.
        var best = new (float Cost, BrokenLine[] Lines)?[places.Length];
        best[0] = (0, []);
        for (int round = 1; round <= count; round++)
            for (int to = places.Length - 1; to >= 0; to--)
            {
                (float Cost, int From, BrokenLine Line)? found = null;
                for (int from = to - 1; from >= 0; from--)
                {
                    var line = Line(paragraph, places[from], places[to]);
                    if (line.Width > width + Tolerance) break;
                    if (best[from] is not { } before) continue;
                    float cost = before.Cost + Cost(line);
                    if (found == null || cost < found.Value.Cost) found = (cost, from, line);
                }
                best[to] = found is { } way ? (way.Cost, [.. best[way.From]!.Value.Lines, way.Line]) : null;
            }
        return best[^1]!.Value.Lines;

        float Cost(BrokenLine line)
        {
            float filled = line.Width / ideal, uneven = MathF.Pow(filled - 1, 2);
            if (line.End == paragraph.End) return even ? uneven : 2 * MathF.Pow(Math.Max(0, 0.5f - filled), 2); // No short word stands alone.
            return (even ? uneven : uneven / 2) + (kinds.Value[line.End] < LineBreaks.Kind.Pause ? 1 : LineBreaks.Hold(text, line.End));
        }
    }

    BrokenLine Line(Paragraph paragraph, int start, int end)
    {
        int visible = end;
        while (visible > start && IsSpace(visible - 1)) visible--;
        float width = 0;
        for (int i = start; i < visible; i++) width += advances[i];
        return new BrokenLine(paragraph, start, visible, end, width);
    }

    bool IsSpace(int i) => text[i] is ' ' or '\t' or '\u3000' or '\u200B';
}
