using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zeza.Engine;

/// <summary>Draws with the processor alone, on all its cores, where there is no graphics card: twice as fast as a driver that plays one.</summary>
internal sealed unsafe class RasterSurface : Surface
{
    // Waking the crew for fewer pixels than that costs more than it spares, unless they have so many layers that they take milliseconds.
    const int StripHeight = 64, WorthSharing = 512 * 512, Few = 256 * 256;
    const double LongestAlone = 1.5, Forgetting = 0.98;

    readonly SDL_Window* window;
    readonly SKPictureRecorder recorder = new();
    readonly List<Ground> strips = [], touched = [];
    readonly List<SDL_Rect> changed = [];
    SDL_Surface* target;
    Ground? whole;
    SKImageInfo info;
    nint pixelsOf;
    bool standing, isShared;
    int pixelsNow;
    long begun;
    double perPixel; // milliseconds, as it was when a picture was last drawn alone

    public RasterSurface(SDL_Window* window)
    {
        this.window = window;
        Blending.WarmUp();
    }

    public override SKCanvas? Begin(SKSizeI pixels, bool keep, List<SKRectI> areas, out bool kept)
    {
        kept = false;
        target = SDL_GetWindowSurface(window);
        if (target is null || target->pixels == 0)
        {
            pixelsOf = 0; // What changes meanwhile is missing in the old picture.
            return null;
        }
        kept = standing = pixelsOf == target->pixels && info.Width == target->w && info.Height == target->h;
        if (!standing) Lay();
        pixelsNow = PixelsIn(areas);
        isShared = !standing || pixelsNow >= WorthSharing || pixelsNow * perPixel > LongestAlone;
        begun = Stopwatch.GetTimestamp();
        if (isShared) return recorder.BeginRecording(SKRect.Create(info.Width, info.Height), useRTree: true);
        whole!.StepOn();
        return whole.Canvas;
    }

    /// <summary>Lays surfaces over the window's pixels: one over all of them, and one over each strip.</summary>
    void Lay()
    {
        Drop();
        pixelsOf = target->pixels;
        bool redFirst = target->format is SDL_PixelFormat.SDL_PIXELFORMAT_XBGR8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888;
        info = new SKImageInfo(target->w, target->h, redFirst ? SKColorType.Rgba8888 : SKColorType.Bgra8888, SKAlphaType.Premul);
        _ = SheetMemory.Provide(info);
        whole = new Ground(info, pixelsOf, target->pitch);
        for (int top = 0; top < info.Height; top += StripHeight)
            strips.Add(new Ground(info.WithSize(info.Width, Math.Min(StripHeight, info.Height - top)), pixelsOf + top * target->pitch, target->pitch, top));
    }

    public override SKImage? Last => standing ? SKImage.FromPixels(info.WithAlphaType(SKAlphaType.Opaque), pixelsOf, target->pitch) : null;

    static int PixelsIn(List<SKRectI> areas)
    {
        int pixels = 0;
        foreach (var area in areas) pixels += area.Width * area.Height;
        return pixels;
    }

    public override void End(List<SKRectI> areas)
    {
        // The edges around the picture, too, when the window is new or has another size.
        if (!standing) areas = [info.Rect];
        foreach (var area in areas) changed.Add(new SDL_Rect { x = area.Left, y = area.Top, w = area.Width, h = area.Height });
        if (isShared) Share(areas);
        perPixel = isShared ? perPixel * Forgetting : Stopwatch.GetElapsedTime(begun).TotalMilliseconds / Math.Max(Few, pixelsNow);
    }

    void Share(List<SKRectI> areas)
    {
        // A drawable, and not a picture, as stamps wait until they know their strip.
        using var all = recorder.EndRecordingAsDrawable();
        touched.Clear();
        for (int strip = 0; strip < strips.Count; strip++)
            if (Touches(areas, strip * StripHeight)) touched.Add(strips[strip]);
        Crew.Do(touched.Count, number =>
        {
            touched[number].StepOn();
            touched[number].Canvas.DrawDrawable(all, 0, 0);
        });
    }

    static bool Touches(List<SKRectI> areas, int top)
    {
        foreach (var area in areas)
            if (area.Top < top + StripHeight && area.Bottom > top) return true;
        return false;
    }

    public override SKImage Read() => SKImage.FromPixelCopy(info, pixelsOf, target->pitch);

    public override void Show(bool whole)
    {
        if (whole) SDL_UpdateWindowSurface(window);
        else fixed (SDL_Rect* areas = CollectionsMarshal.AsSpan(changed)) SDL_UpdateWindowSurfaceRects(window, areas, changed.Count);
        changed.Clear();
    }

    void Drop()
    {
        foreach (var strip in strips) strip.Dispose();
        strips.Clear();
        whole?.Dispose();
    }

    public override void Dispose()
    {
        Drop();
        recorder.Dispose();
    }
}
