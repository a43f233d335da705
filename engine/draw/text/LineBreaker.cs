namespace Zeza.Engine;

/// <summary>A paragraph's chars and their glyph runs, in the order of the text.</summary>
sealed record Paragraph(int Start, int End, bool RightToLeft, List<GlyphRun> Runs);

/// <summary>The chars of one line; the spaces at its end hang over and don't count in its width.</summary>
readonly record struct BrokenLine(Paragraph Paragraph, int Start, int Visible, int End, float Width);

/// <summary>Breaks shaped paragraphs into lines, for any width without shaping them again; all widths are in ems.</summary>
sealed class LineBreaker
{
    const float Tolerance = 0.001f;

    readonly string text;
    readonly List<Paragraph> paragraphs;
    readonly LineBreaks.Kind[] kinds;
    readonly float[] advances;

    public LineBreaker(string text, List<Paragraph> paragraphs)
    {
        this.text = text;
        this.paragraphs = paragraphs;
        kinds = LineBreaks.Find(text);
        advances = new float[text.Length];
        foreach (var paragraph in paragraphs)
            foreach (var run in paragraph.Runs)
                foreach (var glyph in run.Glyphs)
                    advances[glyph.Cluster] += glyph.Advance;
    }

    /// <summary>The lines for a width, and whether no word had to be torn for it.</summary>
    public (List<BrokenLine> Lines, bool Whole) Break(float width, LineBreaks.Kind least = LineBreaks.Kind.Good)
    {
        var lines = new List<BrokenLine>();
        bool whole = true;
        foreach (var paragraph in paragraphs)
        {
            int start = paragraph.Start, good = start, forced = start;
            float x = 0;
            for (int i = start; i < paragraph.End; i++)
            {
                if (kinds[i] >= least) good = i;
                if (kinds[i] != LineBreaks.Kind.Never) forced = i;
                x += advances[i];
                if (x <= width + Tolerance || IsSpace(i) || forced == start) continue;

                whole &= good > start;
                int end = good > start ? good : forced;
                lines.Add(Line(paragraph, start, end));
                (start, good, forced, x, i) = (end, end, end, 0, end - 1);
            }
            lines.Add(Line(paragraph, start, paragraph.End));
        }
        return (lines, whole);
    }

    /// <summary>As many lines as the width needs, ended where a reader pauses if that is possible, and of like length if wanted.</summary>
    public List<BrokenLine> BreakWell(float width, bool evenly)
    {
        var (best, whole) = Break(width);
        if (!whole || best.Count == paragraphs.Count) return best;

        var least = LineBreaks.Kind.Good;
        if (Fits(width, LineBreaks.Kind.Pause) is { } paused) (best, least) = (paused, LineBreaks.Kind.Pause);
        if (!evenly) return best;

        float narrow = width / 2, wide = width;
        for (int i = 0; i < 6; i++)
        {
            float middle = (narrow + wide) / 2;
            if (Fits(middle, least) is { } lines) (best, wide) = (lines, middle);
            else narrow = middle;
        }
        return best;

        List<BrokenLine>? Fits(float width, LineBreaks.Kind least) =>
            Break(width, least) is (var lines, true) && lines.Count == best.Count ? lines : null;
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
