/*
 * Turns a broken line into glyph parts placed from left to right, for drawing and caret code to
 * walk. Order has Cut split the runs where the end spaces begin, sorts the pieces by level through
 * Bidi.VisualOrder, then adds up widths to find each left edge.
 */
namespace Zeza.Engine;

public sealed partial class TextLayout
{
    /// <summary>The part of a glyph run that stands in a line, and where.</summary>
    readonly record struct Part(GlyphRun Run, int From, int To, byte Level, int First, int Count, float Left, float Width)
    {
        public ReadOnlySpan<Glyph> Glyphs => Run.Glyphs.AsSpan(First, Count);
    }

    /// <summary>
    /// Shares its index with lines: drawing takes the baseline of parts[i] from lines[i].
    /// </summary>
    readonly List<Part[]> parts = [];

    /// <summary>The parts of a line from left to right; spaces at its end hang over its edge.</summary>
    Part[] Order(BrokenLine line, float left)
    {
        byte own = (byte)(line.Paragraph.RightToLeft ? 1 : 0);
        var logical = new List<Part>();
        foreach (var run in line.Paragraph.Runs)
        {
            Cut(run, line.Start, line.Visible, run.Level, logical);
            Cut(run, line.Visible, line.End, own, logical);
        }
        var levels = new byte[logical.Count];
        for (int i = 0; i < levels.Length; i++)
        {
            levels[i] = logical[i].Level;
            // Right-to-left end spaces land left of the words; with left 10 and spaces 3 wide,
            // placing starts at 7 and the words at 10.
            if (own == 1 && logical[i].From >= line.Visible) left -= logical[i].Width;
        }
        var visual = new Part[levels.Length];
        int[] order = Bidi.VisualOrder(levels);
        for (int i = 0; i < visual.Length; i++)
        {
            visual[i] = logical[order[i]] with { Left = left };
            left += visual[i].Width;
        }
        return visual;
    }

    void Cut(GlyphRun run, int from, int to, byte level, List<Part> parts)
    {
        from = Math.Max(from, run.Start);
        to = Math.Min(to, run.End);
        if (from >= to) return;
        // First and Count name one unbroken stretch, so a run's glyphs must be ordered by cluster,
        // rising or falling.
        int first = 0, count = 0;
        float width = 0;
        for (int i = 0; i < run.Glyphs.Length; i++)
        {
            if (run.Glyphs[i].Cluster < from || run.Glyphs[i].Cluster >= to) continue;
            if (count++ == 0) first = i;
            width += run.Glyphs[i].Advance;
        }
        parts.Add(new Part(run, from, to, level, first, count, 0, width * Em));
    }
}
