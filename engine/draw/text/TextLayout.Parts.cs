namespace Zeza.Engine;

public sealed partial class TextLayout
{
    /// <summary>The part of a glyph run that stands in a line, and where.</summary>
    readonly record struct Part(GlyphRun Run, int From, int To, byte Level, float Left, float Width)
    {
        public bool Holds(Glyph glyph) => glyph.Cluster >= From && glyph.Cluster < To;
    }

    readonly List<Part[]> parts = [];

    /// <summary>The parts of a line from left to right; spaces at its end hang over its edge.</summary>
    Part[] Order(BrokenLine line, float left)
    {
        byte own = (byte)(line.Paragraph.RightToLeft ? 1 : 0);
        var logical = new List<Part>();
        foreach (var run in line.Paragraph.Runs)
        {
            Add(run, line.Start, line.Visible, run.Level);
            Add(run, line.Visible, line.End, own);
        }
        var visual = Bidi.VisualOrder(logical.Select(part => part.Level).ToArray());
        if (own == 1) left -= logical.Where(part => part.From >= line.Visible).Sum(part => part.Width);
        return Array.ConvertAll(visual, i =>
        {
            var part = logical[i] with { Left = left };
            left += part.Width;
            return part;
        });

        void Add(GlyphRun run, int from, int to, byte level)
        {
            from = Math.Max(from, run.Start);
            to = Math.Min(to, run.End);
            if (from >= to) return;
            var part = new Part(run, from, to, level, 0, 0);
            logical.Add(part with { Width = run.Glyphs.Where(part.Holds).Sum(glyph => glyph.Advance) * Em });
        }
    }
}
