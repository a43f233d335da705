using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zeza.Engine;

/// <summary>Draws with the processor alone, on all its cores, where there is no graphics card: twice as fast as a driver that plays one.</summary>
internal sealed unsafe class RasterSurface : Surface
{
    // Waking the crew for less costs more than it spares.
    const int WorthSharing = 512 * 512;

    // Each core draws as many strips, or some would wait while one draws the last. Thinner ones take longer to find their strokes than to draw them.
    const int StripsForEach = 3, ThinnestStrip = 32;

    readonly SDL_Window* window;
    readonly SKPictureRecorder recorder = new();
    readonly List<(SKDrawable Drawn, SKRectI Area)> parts = [];
    readonly List<Ground> strips = [];
    readonly List<int> touched = [];
    readonly List<SDL_Rect> changed = [];
    SDL_Surface* target;
    Ground? whole;
    SKImageInfo info;
    SKRectI? recorded;
    nint pixelsOf;
    bool standing, isShared;
    int stripHeight;

    public RasterSurface(SDL_Window* window)
    {
        this.window = window;
        Blending.WarmUp();
    }

    public override SKCanvas? Begin(SKSizeI pixels, bool keep, out bool kept)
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
        isShared = !standing;
        if (isShared) return Record(info.Rect);
        whole!.StepOn();
        return whole.Canvas;
    }

    public override void Expect(float work) => isShared |= work > WorthSharing;

    // Each by itself: a strip would go through all of them, and most lie elsewhere.
    public override SKCanvas For(SKRectI area, SKCanvas canvas)
    {
        if (!isShared || !standing) return canvas;
        Keep();
        return Record(area);
    }

    SKCanvas Record(SKRectI area)
    {
        recorded = area;
        return recorder.BeginRecording(area, useRTree: area.Height > 2 * stripHeight);
    }

    // A drawable, and not a picture, as stamps wait until they know their strip.
    void Keep()
    {
        if (recorded is not { } area) return;
        parts.Add((recorder.EndRecordingAsDrawable(), area));
        recorded = null;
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
        stripHeight = Math.Max(ThinnestStrip, (int)MathF.Ceiling((float)info.Height / (StripsForEach * Crew.Size)));
        for (int top = 0; top < info.Height; top += stripHeight)
            strips.Add(new Ground(info.WithSize(info.Width, Math.Min(stripHeight, info.Height - top)), pixelsOf + top * target->pitch, target->pitch, top));
    }

    public override SKImage? Last => standing ? SKImage.FromPixels(info.WithAlphaType(SKAlphaType.Opaque), pixelsOf, target->pitch) : null;

    public override void End(List<SKRectI> areas)
    {
        // The edges around the picture, too, when the window is new or has another size.
        if (!standing) areas = [info.Rect];
        foreach (var area in areas) changed.Add(new SDL_Rect { x = area.Left, y = area.Top, w = area.Width, h = area.Height });
        if (isShared) Share();
    }

    void Share()
    {
        Keep();
        touched.Clear();
        for (int strip = 0; strip < strips.Count; strip++)
            if (Touches(strip)) touched.Add(strip);
        Crew.Do(touched.Count, number =>
        {
            int strip = touched[number];
            strips[strip].StepOn();
            foreach (var (drawn, area) in parts)
                if (LiesIn(area, strip)) strips[strip].Canvas.DrawDrawable(drawn, 0, 0);
        });
        foreach (var (drawn, _) in parts) drawn.Dispose();
        parts.Clear();
    }

    bool Touches(int strip)
    {
        foreach (var (_, area) in parts)
            if (LiesIn(area, strip)) return true;
        return false;
    }

    bool LiesIn(SKRectI area, int strip) => area.Top < (strip + 1) * stripHeight && area.Bottom > strip * stripHeight;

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
