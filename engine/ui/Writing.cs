using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Where in a label the player writes: the label shows the caret, and moves its text so that it stays in sight.</summary>
internal sealed class Writing
{
    static readonly Colour Marked = new(0.98f, 0.75f, 0.3f, 0.55f);

    double since;

    /// <summary>How far the text is moved to the left.</summary>
    public float Shift { get; private set; }

    public bool Focused { get; set; }
    public int Caret { get; private set; }

    /// <summary>Where the marked text begins or ends that the caret is the other end of.</summary>
    public int Anchor { get; private set; }

    public int Start => Math.Min(Caret, Anchor);
    public int End => Math.Max(Caret, Anchor);

    public void Put(int caret, double now, bool mark = false)
    {
        (Caret, since) = (caret, now);
        if (!mark) Anchor = caret;
    }

    /// <summary>Moves the canvas so that the caret lies in the box, and draws what is marked.</summary>
    public SKPoint Begin(SKCanvas canvas, TextLayout layout, SKRect box, SKPoint corner, Painter painter)
    {
        // A hair more than the box, for letters that lean out of it and for the caret at its edge.
        canvas.ClipRect(SKRect.Inflate(box, 3, 3));
        float caret = corner.X + layout.Caret(Caret).Left;
        if (!Focused || layout.Size.Width <= box.Width) Shift = 0;
        else Shift = Math.Clamp(Shift, caret - box.Right, caret - box.Left);
        corner.X -= Shift;
        if (!Focused || Start == End) return corner;
        foreach (var part in layout.Selection(Start, End))
        {
            part.Offset(corner);
            canvas.DrawRect(part, painter.Fill(Marked));
        }
        return corner;
    }

    public void DrawCaret(SKCanvas canvas, TextLayout layout, SKPoint corner, Painter painter, Colour colour, double now)
    {
        if (!Focused || (now - since) % 1 > 0.55) return;
        var caret = layout.Caret(Caret);
        caret.Offset(corner);
        caret.Inflate(0.9f, 0);
        canvas.DrawRect(caret, painter.Fill(colour));
    }
}
