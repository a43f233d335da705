using SkiaSharp;

namespace Zeza.Engine;

/// <summary>What a painter draws on: the library's canvas, and beside it a way for ready pixels to be blended without the library, which takes several times as long.</summary>
internal abstract class Easel
{
    /// <summary>Counts the picture's pixels, and is clipped to the present area, until somebody sets it otherwise.</summary>
    public abstract SKCanvas Canvas { get; }

    /// <summary>Changes whenever the canvas has forgotten what it was set to.</summary>
    public int Beginnings { get; protected set; }

    /// <summary>From now on only this area of the picture is drawn on.</summary>
    public abstract void TurnTo(SKRectI area);

    /// <summary>Nothing more is drawn for the present.</summary>
    public abstract void Leave();

    /// <summary>Takes ready pixels, if it can; otherwise the library has to draw them.</summary>
    public virtual bool TryBlend(in BlendedImage image) => false;
}

/// <summary>One on which all is drawn at once. The canvas is only set up for an area where the library has something to draw.</summary>
internal class PlainEasel(SKCanvas canvas) : Easel
{
    SKRectI? ahead;
    int bare;

    public override SKCanvas Canvas
    {
        get
        {
            if (ahead is not { } area) return canvas;
            ahead = null;
            bare = canvas.Save();
            canvas.ResetMatrix();
            canvas.ClipRect(area);
            Beginnings++;
            return canvas;
        }
    }

    public override void TurnTo(SKRectI area)
    {
        Leave();
        ahead = area;
    }

    public override void Leave()
    {
        if (bare > 0) canvas.RestoreToCount(bare);
        (bare, ahead) = (0, null);
    }
}
