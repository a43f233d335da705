using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>A text within its object's size, in any language; it can be set before it was ever shown.</summary>
public class Label : Drawn
{
    TextLayout? layout;
    (string Text, TextStyle Style, Vec Size, string Language) made;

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

    /// <summary>Lets the object be as high as its text, where a layout places it.</summary>
    public bool Grows { get; set; }

    /// <summary>What the text takes up as it is set now, in the object's units.</summary>
    public Vec TextSize
    {
        get
        {
            var size = Layout.Size;
            return new Vec(size.Width, size.Height);
        }
    }

    /// <summary>Set while a field writes into the label.</summary>
    internal Writing? Writing { get; set; }

    internal TextLayout Layout
    {
        get
        {
            var style = new TextStyle
            {
                Font = Title ? FontRole.Title : FontRole.Text,
                Bold = Bold,
                Size = FontSize,
                Outline = OutlineWidth > 0 ? new TextOutline(OutlineWidth, OutlineColour) : null,
                Align = Align,
                Place = Place,
                LineSpacing = LineSpacing,
                Wrap = Wrap && Object.Size.X > 0,
                Shrink = Shrink,
                Tags = Tags,
            };
            var size = Grows ? new Vec(Object.Size.X, 0) : Object.Size;
            var wanted = (Text, style, size, Stage.Fonts.Language);
            if (layout is not null && made == wanted) return layout;
            made = wanted;
            layout?.Dispose();
            return layout = new TextLayout(Stage.Fonts, Text, style, Room(size.X), Room(size.Y));
        }
    }

    internal void Grow() => Object.Size = new Vec(Object.Size.X, MathF.Ceiling(TextSize.Y));

    // A field's caret blinks.
    protected internal override int? Looks =>
        Writing is null ? HashCode.Combine(RuntimeHelpers.GetHashCode(Layout), (uint)Colour.ToSkia()) : null;

    protected internal override SKRect? Bounds
    {
        get
        {
            var box = Boxes.Of(Object.Size, Object.Pivot);
            var text = TextSize;
            // What doesn't fit goes beyond the box, at either side.
            box.Inflate(MathF.Max(0, text.X - box.Width) + FontSize, MathF.Max(0, text.Y - box.Height) + FontSize);
            return box;
        }
    }

    protected internal override void Draw(Painter painter)
    {
        if (Text.Length == 0 && Writing is null || Colour.A <= 0) return;
        var (canvas, corner) = (painter.Canvas, Corner(painter.Box));
        if (Writing is not null) corner = Writing.Begin(canvas, Layout, painter.Box, corner, painter);
        Layout.Draw(canvas, corner, painter.Alpha * Colour.A * (painter.Pale ? 0.45f : 1), Colour.WithAlpha(1), painter.IsTurned);
        Writing?.DrawCaret(canvas, Layout, corner, painter, Colour, Stage.Time.RealNow);
    }

    /// <summary>The place in the text that is nearest to a point in the object's units.</summary>
    internal int PlaceAt(Vec local)
    {
        var corner = Corner(Boxes.Of(Object.Size, Object.Pivot));
        return Layout.IndexAt(new SKPoint(local.X - corner.X + (Writing?.Shift ?? 0), -local.Y - corner.Y));
    }

    /// <summary>Where the layout begins in a box; a text without a width or height is held by the object's pivot.</summary>
    internal SKPoint Corner(SKRect box) => new(
        Object.Size.X > 0 ? box.Left : -Layout.Size.Width * Object.Pivot.X,
        Object.Size.Y > 0 ? box.Top : -Layout.Size.Height * (1 - Object.Pivot.Y));

    static float Room(float size) => size > 0 ? size : float.PositiveInfinity;
}
