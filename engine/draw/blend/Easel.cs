using SkiaSharp;

namespace Zeza.Engine;

/// <summary>What a painter draws on: the library's canvas, and beside it a way for ready pixels to be blended without the library, which takes several times as long.</summary>
internal abstract class Easel
{
    int bare;

    /// <summary>Counts the picture's pixels, and is clipped to the present area, until somebody sets it otherwise.</summary>
    public abstract SKCanvas Canvas { get; }

    /// <summary>Changes whenever the canvas has forgotten what it was set to.</summary>
    public int Beginnings { get; protected set; }

    /// <summary>From now on only this area of the picture is drawn on.</summary>
    public virtual void TurnTo(SKRectI area)
    {
        Leave();
        bare = Canvas.Save();
        Canvas.ResetMatrix();
        Canvas.ClipRect(area);
        Beginnings++;
    }

    /// <summary>Nothing more is drawn for the present.</summary>
    public virtual void Leave()
    {
        if (bare > 0) Canvas.RestoreToCount(bare);
        bare = 0;
    }

    /// <summary>Takes ready pixels, if it can; otherwise the library has to draw them.</summary>
    public virtual bool Press(in Stamp stamp) => false;
}

/// <summary>A canvas that only the library draws on.</summary>
internal sealed class PlainEasel(SKCanvas canvas) : Easel
{
    public override SKCanvas Canvas => canvas;
}
