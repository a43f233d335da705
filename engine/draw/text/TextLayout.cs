using SkiaSharp;

namespace Zeza.Engine;

/// <summary>One line of a layout: the chars it holds and the place it takes.</summary>
public readonly record struct TextLine(int Start, int End, SKRect Box);

/// <summary>A text set into lines within a box, made once and drawn often; y points down, and (0, 0) is the box's upper left corner.</summary>
public sealed partial class TextLayout : IDisposable
{
    // Shares of the size: letters from their tops to below the line, and from one line to the next.
    const float Ascent = 0.8f, Descent = 0.15f, Step = 1.3f;

    const float WorthWhole = 0.9f;

    readonly TextStyle style;
    readonly List<TextSpan> spans;
    readonly List<TextLine> lines = [];

    public TextLayout(Fonts fonts, string text, TextStyle style, float width = float.PositiveInfinity, float height = float.PositiveInfinity)
    {
        using var effort = Effort.Of("text");
        this.style = style;
        (Plain, spans) = style.Tags ? TextTags.Read(text) : (text, [new TextSpan(0, null, false)]);
        var breaker = new LineBreaker(Plain, Shape(fonts), fonts, style.Language ?? fonts.Language);
        (Scale, var least) = Fit(breaker, width, height);
        Set(Break(breaker, width, least), width, height);
    }

    /// <summary>The text without its tags; places in it count its chars.</summary>
    public string Plain { get; }

    /// <summary>What the lines take up, without outline and shadow.</summary>
    public SKSize Size { get; private set; }

    /// <summary>The share of its size that the text was shrunk to.</summary>
    public float Scale { get; }

    public IReadOnlyList<TextLine> Lines => lines;

    float Em => style.Size * Scale;

    List<Paragraph> Shape(Fonts fonts)
    {
        var shaper = new TextShaper(fonts, Plain, spans, style);
        var paragraphs = new List<Paragraph>();
        for (int start = 0; start <= Plain.Length;)
        {
            int end = Plain.IndexOf('\n', start);
            if (end < 0) end = Plain.Length;
            bool rightToLeft = RunsRightToLeft(Plain.AsSpan(start, end - start), style.Language ?? fonts.Language);
            paragraphs.Add(new Paragraph(start, end, rightToLeft, shaper.Shape(start, end, rightToLeft)));
            start = end + 1;
        }
        return paragraphs;
    }

    // A sentence in such a language stays one when it begins with a foreign name.
    static bool RunsRightToLeft(ReadOnlySpan<char> paragraph, string language) =>
        Bidi.IsRightToLeft(paragraph) || Fonts.IsRightToLeft(language) && Bidi.HasRightToLeft(paragraph);

    List<BrokenLine> Break(LineBreaker breaker, float width, LineBreaks.Kind least)
    {
        float ems = style.Wrap ? width / Em : float.PositiveInfinity;
        if (Fonts.IsJapanese(Plain)) return breaker.BreakLoosely(ems, least, style.Align == TextAlign.Centre);
        return style.Align == TextAlign.Centre ? breaker.BreakEvenly(ems, least) : breaker.Break(ems, least).Lines;
    }

    /// <summary>The share of its size at which the text fits its box. To keep phrases whole it may be a little smaller than it could be.</summary>
    (float Scale, LineBreaks.Kind Least) Fit(LineBreaker breaker, float width, float height)
    {
        float? phrases = Fit(breaker, width, height, LineBreaks.Kind.Pause);
        if (phrases == 1) return (1, LineBreaks.Kind.Pause);
        float? signs = Fit(breaker, width, height, LineBreaks.Kind.Good);
        return phrases >= signs * WorthWhole ? (phrases.Value, LineBreaks.Kind.Pause) : (signs ?? style.Shrink, LineBreaks.Kind.Good);
    }

    /// <summary>The largest share of the size at which the text fits its box; none if it doesn't even at the smallest that the style allows.</summary>
    float? Fit(LineBreaker breaker, float width, float height, LineBreaks.Kind least)
    {
        if (Fits(1)) return 1;
        float small = style.Shrink, large = 1;
        if (small >= 1 || !Fits(small)) return null;
        for (int i = 0; i < 7; i++)
        {
            float middle = (small + large) / 2;
            if (Fits(middle)) small = middle;
            else large = middle;
        }
        return small;

        bool Fits(float scale)
        {
            float em = style.Size * scale;
            var (broken, whole) = breaker.Break(style.Wrap ? width / em : float.PositiveInfinity, least);
            return whole && broken.Max(line => line.Width) * em <= width * 1.001f && Height(broken.Count) * em <= height * 1.02f;
        }
    }

    float Height(int count) => Ascent + Descent + (count - 1) * Step * style.LineSpacing;

    /// <summary>Gives each line and each glyph its place.</summary>
    void Set(List<BrokenLine> broken, float width, float height)
    {
        Size = new SKSize(broken.Max(line => line.Width) * Em, Height(broken.Count) * Em);
        if (!float.IsFinite(width)) width = Size.Width;
        if (!float.IsFinite(height)) height = Size.Height;
        float top = style.Place switch
        {
            TextPlace.Middle => (height - Size.Height) / 2,
            TextPlace.Bottom => height - Size.Height,
            _ => 0,
        };
        foreach (var line in broken)
        {
            float free = width - line.Width * Em;
            float left = style.Align switch
            {
                TextAlign.Centre => free / 2,
                TextAlign.Right => free,
                TextAlign.Start when line.Paragraph.RightToLeft => free,
                _ => 0,
            };
            lines.Add(new TextLine(line.Start, line.End, SKRect.Create(left, top, line.Width * Em, (Ascent + Descent) * Em)));
            parts.Add(Order(line, left));
            top += Step * style.LineSpacing * Em;
        }
        MakeBlobs();
    }
}
