namespace Zeza.Engine;

/// <summary>Which family of faces a text is set in.</summary>
public enum FontRole { Text, Title }

/// <summary>Where lines begin; Start is the left, or the right where a text runs from right to left.</summary>
public enum TextAlign { Start, Left, Centre, Right }

/// <summary>Where a text stands in a box that is higher than it.</summary>
public enum TextPlace { Top, Middle, Bottom }

/// <summary>A line around the letters, as wide as it shows outside them.</summary>
public readonly record struct TextOutline(float Width, Colour Colour);

/// <summary>How a text looks and how it fills its box; sizes count canvas units.</summary>
public readonly record struct TextStyle()
{
    public FontRole Font { get; init; } = FontRole.Text;
    public bool Bold { get; init; }
    public float Size { get; init; } = 20;
    public Colour Colour { get; init; } = Colour.White;
    public TextOutline? Outline { get; init; }
    public TextAlign Align { get; init; } = TextAlign.Start;
    public TextPlace Place { get; init; } = TextPlace.Top;

    /// <summary>The distance of lines as a multiple of the usual one.</summary>
    public float LineSpacing { get; init; } = 1;

    /// <summary>Whether lines break at the width of the box.</summary>
    public bool Wrap { get; init; } = true;

    /// <summary>The smallest share of its size that a text may shrink to so that it fits its box; 1 keeps the size.</summary>
    public float Shrink { get; init; } = 1;

    /// <summary>Whether tags like &lt;color=#ff0000&gt; and &lt;b&gt; act; off for what players wrote.</summary>
    public bool Tags { get; init; } = true;

    /// <summary>The language, such as "ja" or "ar", that chooses among forms of the same letter; by default that of the fonts.</summary>
    public string? Language { get; init; }
}
