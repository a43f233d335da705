using System.Globalization;
using SkiaSharp;

namespace Zeza.Engine;

public sealed partial class TextLayout
{
    /// <summary>The caret before the char of that number, as a box without width.</summary>
    public SKRect Caret(int index)
    {
        index = Math.Clamp(index, 0, Plain.Length);
        int number = lines.FindLastIndex(line => line.Start <= index);
        var line = lines[number];
        float x = line.Box.Left;
        foreach (var sign in Signs(number))
        {
            if (sign.Start <= index && index < sign.End) x = sign.Before;
            else if (sign.End == index && index == line.End) x = sign.After;
        }
        return new SKRect(x, line.Box.Top - 0.1f * Em, x, line.Box.Bottom + 0.1f * Em);
    }

    /// <summary>The place in the text that is nearest to a point.</summary>
    public int IndexAt(SKPoint point)
    {
        int number = lines.FindIndex(line => point.Y < line.Box.Bottom + (Step - Ascent - Descent) / 2 * Em);
        if (number < 0) number = lines.Count - 1;
        int index = lines[number].Start;
        float nearest = float.PositiveInfinity;
        foreach (var sign in Signs(number))
        {
            // Where a line was wrapped, the place after its last sign is shown at the start of the next line.
            bool wrapped = number + 1 < lines.Count && lines[number + 1].Start == sign.End;
            if (MathF.Abs(point.X - sign.Before) < nearest) (index, nearest) = (sign.Start, MathF.Abs(point.X - sign.Before));
            if (!wrapped && MathF.Abs(point.X - sign.After) < nearest) (index, nearest) = (sign.End, MathF.Abs(point.X - sign.After));
        }
        return index;
    }

    /// <summary>The boxes that mark the chars from one place to another; words of the other direction can tear them apart.</summary>
    public List<SKRect> Selection(int start, int end)
    {
        var boxes = new List<SKRect>();
        for (int number = 0; number < lines.Count; number++)
        {
            var line = lines[number].Box;
            foreach (var sign in Signs(number))
            {
                if (sign.End <= start || sign.Start >= end) continue;
                var box = new SKRect(Math.Min(sign.Before, sign.After), line.Top, Math.Max(sign.Before, sign.After), line.Bottom);
                if (boxes.Count > 0 && Touch(boxes[^1], box)) boxes[^1] = SKRect.Union(boxes[^1], box);
                else boxes.Add(box);
            }
        }
        return boxes;

        static bool Touch(SKRect a, SKRect b) => a.Top == b.Top && a.Left < b.Right + 0.01f && b.Left < a.Right + 0.01f;
    }

    /// <summary>What a reader takes for one sign: its chars and the edges that come before and after it in reading.</summary>
    readonly record struct Sign(int Start, int End, float Before, float After);

    IEnumerable<Sign> Signs(int line)
    {
        foreach (var part in parts[line])
        {
            float left = part.Left;
            var glyphs = part.Glyphs.ToArray();
            // Spaces at the end of a line go the way of its paragraph, not of the word before them.
            if ((part.Level ^ part.Run.Level) % 2 == 1) Array.Reverse(glyphs);
            foreach (var cluster in glyphs.GroupBy(glyph => glyph.Cluster))
            {
                float width = cluster.Sum(glyph => glyph.Advance) * Em;
                int end = glyphs.Select(glyph => glyph.Cluster).Where(next => next > cluster.Key).DefaultIfEmpty(part.To).Min();
                foreach (var sign in Split(cluster.Key, end, left, width, part.Level % 2 == 1)) yield return sign;
                left += width;
            }
        }
    }

    // Several signs can share one glyph; each takes an equal part of it.
    IEnumerable<Sign> Split(int start, int end, float left, float width, bool rightToLeft)
    {
        var starts = StringInfo.ParseCombiningCharacters(Plain[start..end]);
        float step = (rightToLeft ? -width : width) / starts.Length;
        float from = rightToLeft ? left + width : left;
        for (int i = 0; i < starts.Length; i++)
        {
            int next = i + 1 < starts.Length ? start + starts[i + 1] : end;
            yield return new Sign(start + starts[i], next, from + i * step, from + (i + 1) * step);
        }
    }
}
