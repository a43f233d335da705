using SkiaSharp;

namespace Zeza.Engine;

// One stroke after the other.
public sealed partial class Renderer
{
    static readonly SKRect Everything = new(-1e6f, -1e6f, 1e6f, 1e6f);

    SKRectI whole, within;
    SKMatrix standing;
    int mask, bare, beginnings;
    int? cut;

    /// <summary>The next strokes are drawn there.</summary>
    void StandAt(Easel easel, SKRectI area)
    {
        painter.Easel = easel;
        (whole, beginnings) = (area, -1);
    }

    /// <param name="area">What may be drawn on of the picture.</param>
    void Draw(in Stroke stroke, in Seen seen, SKRectI area)
    {
        (within, standing, mask) = (area, Upright(stroke.ToPixels), seen.Mask);
        painter.Stand(seen, stroke.ToPixels, toPixels, area, OpeningOf(mask));
        try
        {
            stroke.Drawn.Draw(painter);
        }
        catch (Exception e)
        {
            Tell(stroke.Drawn, e);
        }
    }

    /// <summary>Has the canvas ready for the present stroke; many of them don't need it.</summary>
    SKCanvas Prepare()
    {
        var easel = painter.Easel;
        var canvas = easel.Canvas;
        if (easel.Beginnings != beginnings) (beginnings, bare, cut) = (easel.Beginnings, canvas.SaveCount, null);
        if (cut != mask)
        {
            canvas.RestoreToCount(bare);
            canvas.Save();
            Cut(canvas, mask);
            cut = mask;
        }
        canvas.RestoreToCount(bare + 1);
        canvas.Save();
        if (within != whole)
        {
            canvas.ResetMatrix();
            canvas.ClipRect(within);
        }
        canvas.SetMatrix(standing);
        return canvas;
    }

    void Cut(SKCanvas canvas, int index)
    {
        if (index < 0) return;
        var area = stage.Sight.MaskAt(index);
        Cut(canvas, area.Outer);
        canvas.SetMatrix(Upright(area.ToScreen * toPixels));
        if (area.Corner <= 0) canvas.ClipRect(area.Box, antialias: true);
        else
        {
            using var round = new SKRoundRect(area.Box, area.Corner);
            canvas.ClipRoundRect(round, antialias: true);
        }
    }

    /// <summary>Where the masks over an object let it through; none if that isn't an upright box.</summary>
    SKRect? OpeningOf(int mask)
    {
        var opening = Everything;
        while (mask >= 0)
        {
            var area = stage.Sight.MaskAt(mask);
            if (area is not { Corner: <= 0, ToScreen: { M12: 0, M21: 0 } }) return null;
            opening.Intersect(Boxes.InPixels(area.Box, area.ToScreen * toPixels));
            mask = area.Outer;
        }
        return opening;
    }
}
