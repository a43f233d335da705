using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Takes note of what is to be drawn, so that it can be done later, by several threads, each on a ground of its own.</summary>
/// <param name="order">How the grounds keep their colours.</param>
/// <param name="isLasting">Whether it is needed after the present picture: its images may be forgotten by then.</param>
internal sealed class Draft(SKColorType order, bool isLasting = false) : Easel, IDisposable
{
    // Ending the library's recording and beginning another one takes longer than it takes to draw so many pixels.
    const int Small = 128 * 128;

    /// <summary>Pixels to be blended, or what the library does.</summary>
    readonly record struct Step(SKRectI Area, SKPicture? Recording, Stamp Stamp);

    readonly SKPictureRecorder recorder = new();
    readonly SKPictureRecorder? holder = isLasting ? new() : null;
    readonly List<Step> steps = [];
    SKCanvas? canvas, holding;
    SKRectI area;

    public override SKCanvas Canvas
    {
        get
        {
            if (canvas is not null) return canvas;
            canvas = recorder.BeginRecording(area, useRTree: true);
            canvas.ClipRect(area);
            Beginnings++;
            return canvas;
        }
    }

    public override void TurnTo(SKRectI area)
    {
        Leave();
        this.area = area;
    }

    public override void Leave()
    {
        if (canvas is null) return;
        steps.Add(new Step(area, recorder.EndRecording(), default));
        canvas = null;
    }

    public override bool Press(in Stamp stamp)
    {
        if (!Blending.IsReady || stamp.Pixels.Order != order || canvas is not null && stamp.Area.Width * stamp.Area.Height < Small) return false;
        Leave();
        steps.Add(new Step(stamp.Area, null, stamp));
        // Whoever disposes of an image gives its pixels back, unless the library has a recording of it.
        if (holder is not null) (holding ??= holder.BeginRecording(area)).DrawImage(stamp.Image, 0, 0, SKSamplingOptions.Default);
        return true;
    }

    public bool Touches(SKRectI place)
    {
        foreach (var step in steps)
            if (step.Area.IntersectsWith(place)) return true;
        return false;
    }

    /// <summary>Draws what lies on a ground.</summary>
    public void DrawOn(Ground ground) => DrawOn(ground, ground.Area);

    /// <summary>Draws what lies in a part of the picture, to which the ground's canvas is clipped already.</summary>
    public void DrawOn(Ground ground, SKRectI part)
    {
        foreach (var step in steps)
        {
            if (!step.Area.IntersectsWith(part)) continue;
            if (step.Recording is { } recording) ground.Canvas.DrawPicture(recording);
            else ground.Press(step.Stamp with { Area = SKRectI.Intersect(step.Area, part) });
        }
    }

    /// <summary>Begins anew; its images may be those of a scene that ends.</summary>
    public void Clear()
    {
        foreach (var step in steps) step.Recording?.Dispose();
        steps.Clear();
    }

    public void Dispose()
    {
        Clear();
        recorder.Dispose();
        holder?.Dispose();
    }
}
