using SkiaSharp;

namespace Zeza.Engine;

/// <summary>A text set into lines within a box, made once and drawn often; y points down, and (0, 0) is the box's upper left corner.</summary>
public sealed class TextLayout : IDisposable
{
    public TextLayout(Fonts fonts, string text, TextStyle style, float width = float.PositiveInfinity, float height = float.PositiveInfinity) =>
        throw new NotImplementedException();

    /// <summary>The text without its tags; places in it count its chars.</summary>
    public string Plain => throw new NotImplementedException();

    /// <summary>What the lines take up, without outline and shadow.</summary>
    public SKSize Size => throw new NotImplementedException();

    /// <summary>The share of its size that the text was shrunk to.</summary>
    public float Scale => throw new NotImplementedException();

    public IReadOnlyList<TextLine> Lines => throw new NotImplementedException();

    /// <summary>The caret before the char of that number, as a box without width.</summary>
    public SKRect Caret(int index) => throw new NotImplementedException();

    /// <summary>The place in the text that is nearest to a point.</summary>
    public int IndexAt(SKPoint point) => throw new NotImplementedException();

    /// <summary>Draws with the box's upper left corner at the given point; a colour given here takes the place of the style's.</summary>
    public void Draw(SKCanvas canvas, SKPoint at, float alpha = 1, Colour? colour = null) => throw new NotImplementedException();

    public void Dispose() { }
}

/// <summary>One line of a layout: the chars it holds and the place it takes.</summary>
public readonly record struct TextLine(int Start, int End, SKRect Box);
