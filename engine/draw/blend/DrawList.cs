using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Takes note of what is to be drawn, so that it can be done later, by several threads, each on pixels of its own.</summary>
/// <remarks>Areas that don't overlap needn't wait for each other. So there are only a few layers, each for all areas: ready pixels first, then what the library draws, in one recording.</remarks>
/// <param name="order">How those keep their colours.</param>
internal sealed class DrawList(SKColorType order) : Easel, IDisposable
{
    // A further layer takes longer than it takes the library to draw so many pixels.
    const int Small = 128 * 128;

    static readonly SKRect everywhere = new(0, 0, short.MaxValue, short.MaxValue);

    sealed class Layer : IDisposable
    {
        readonly SKPictureRecorder recorder = new();
        SKCanvas? canvas;

        public readonly List<BlendedImage> Images = [];

        public SKPicture? Drawing { get; private set; }

        public SKCanvas CanvasFor(SKRectI area)
        {
            if (canvas is null) canvas = recorder.BeginRecording(everywhere, useRTree: true);
            else canvas.RestoreToCount(1);
            canvas.Save();
            canvas.ClipRect(area);
            return canvas;
        }

        public void Finish()
        {
            if (canvas is not null) Drawing = recorder.EndRecording();
            canvas = null;
        }

        public void Clear()
        {
            Finish();
            Drawing?.Dispose();
            Drawing = null;
            Images.Clear();
        }

        public void Dispose()
        {
            Clear();
            recorder.Dispose();
        }
    }

    readonly List<Layer> layers = [];
    readonly List<SKRectI> areas = [];
    SKCanvas? canvas;
    int level, levels;

    public override SKCanvas Canvas
    {
        get
        {
            if (canvas is not null) return canvas;
            Beginnings++;
            return canvas = At(level).CanvasFor(areas[^1]);
        }
    }

    Layer At(int level)
    {
        if (level == layers.Count) layers.Add(new Layer());
        levels = Math.Max(levels, level + 1);
        return layers[level];
    }

    public override void TurnTo(SKRectI area)
    {
        (canvas, level) = (null, Touches(area) ? levels : 0);
        areas.Add(area);
    }

    public override void Leave() => canvas = null;

    public override bool TryBlend(in BlendedImage image)
    {
        if (!Blending.IsReady || image.Pixels.Order != order || canvas is not null && image.Area.Width * image.Area.Height < Small) return false;
        if (canvas is not null) level++;
        canvas = null;
        At(level).Images.Add(image);
        return true;
    }

    /// <summary>Whether anything may be drawn in a place.</summary>
    public bool Touches(SKRectI place)
    {
        foreach (var area in areas)
            if (area.IntersectsWith(place)) return true;
        return false;
    }

    /// <summary>To be called before it is drawn.</summary>
    public void Finish()
    {
        foreach (var layer in layers) layer.Finish();
    }

    /// <summary>Draws what lies on some pixels.</summary>
    public void DrawOn(PixelEasel easel)
    {
        foreach (var layer in layers)
        {
            foreach (var image in layer.Images)
                if (image.Area.IntersectsWith(easel.Area)) easel.TryBlend(image);
            if (layer.Drawing is { } drawing) easel.Canvas.DrawPicture(drawing);
        }
    }

    /// <summary>Begins anew; its images may be those of a scene that ends.</summary>
    public void Clear()
    {
        foreach (var layer in layers) layer.Clear();
        areas.Clear();
        levels = 0;
    }

    public void Dispose()
    {
        foreach (var layer in layers) layer.Dispose();
    }
}
