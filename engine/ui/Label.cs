namespace Zeza.Engine;

/// <summary>A text within its object's size, in any language; it can be set before it was ever shown.</summary>
public class Label : Component
{
    public string Text { get; set; } = "";
    public float FontSize { get; set; } = 20;
    public Colour Colour { get; set; } = Colour.White;
    public TextAlign Align { get; set; } = TextAlign.Centre;
    public TextPlace Place { get; set; } = TextPlace.Middle;

    /// <summary>Set in the display face.</summary>
    public bool Title { get; set; }
    public bool Bold { get; set; }

    /// <summary>Lines break at the width of the object.</summary>
    public bool Wrap { get; set; } = true;

    /// <summary>The smallest share of its size that the text may shrink to, so that it fits.</summary>
    public float Shrink { get; set; } = 0.8f;

    public float LineSpacing { get; set; } = 1;
    public float OutlineWidth { get; set; }
    public Colour OutlineColour { get; set; } = Colour.Black;

    /// <summary>Whether tags like &lt;color=#ff0000&gt; act; off for what players wrote.</summary>
    public bool Tags { get; set; } = true;

    /// <summary>What the text takes up as it is set now, in the object's units.</summary>
    public Vec TextSize => Vec.Zero;
}
