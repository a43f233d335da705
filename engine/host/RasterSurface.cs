using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zeza.Engine;

/// <summary>Draws with the processor alone, on all its cores, where there is no graphics card: twice as fast as a driver that plays one.</summary>
internal sealed unsafe class RasterSurface : Surface
{
    // Waking the crew for less costs more than it spares.
    const int WorthSharing = 2048 * 1024;

    // Each core draws as many strips, or some would wait while one draws the last.
    const int StripsForEach = 3, ThinnestStrip = 32;

    readonly SDL_Window* window;
    readonly List<PixelEasel> strips = [], touched = [];
    readonly List<SDL_Rect> changed = [];
    SDL_Surface* target;
    PixelEasel? whole;
    DrawList? drawList;
    SKImageInfo info;
    nint pixelsOf;
    bool standing, isShared;

    public RasterSurface(SDL_Window* window)
    {
        this.window = window;
        Blending.WarmUp();
    }

    public override bool Begin(SKSizeI pixels, bool keep, out bool kept)
    {
        kept = false;
        target = SDL_GetWindowSurface(window);
        if (target is null || target->pixels == 0)
        {
            pixelsOf = 0; // What changes meanwhile is missing in the old picture.
            return false;
        }
        kept = standing = pixelsOf == target->pixels && info.Width == target->w && info.Height == target->h;
        if (!standing) CoverPixels();
        return true;
    }

    public override Easel For(float work)
    {
        isShared = !standing || work > WorthSharing;
        return isShared ? drawList! : whole!;
    }

    /// <summary>Lays surfaces over the window's pixels: one over all of them, and one over each strip.</summary>
    void CoverPixels()
    {
        Drop();
        pixelsOf = target->pixels;
        bool redFirst = target->format is SDL_PixelFormat.SDL_PIXELFORMAT_XBGR8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888;
        info = new SKImageInfo(target->w, target->h, redFirst ? SKColorType.Rgba8888 : SKColorType.Bgra8888, SKAlphaType.Premul);
        (whole, drawList) = (new PixelEasel(info, pixelsOf, target->pitch), new DrawList(info.ColorType));
        int stripHeight = Math.Max(ThinnestStrip, (int)MathF.Ceiling((float)info.Height / (StripsForEach * Crew.Size)));
        for (int top = 0; top < info.Height; top += stripHeight)
            strips.Add(new PixelEasel(info.WithSize(info.Width, Math.Min(stripHeight, info.Height - top)), pixelsOf + top * target->pitch, target->pitch).At(0, top));
    }

    public override void End(List<SKRectI> areas)
    {
        // The edges around the picture, too, when the window is new or has another size.
        if (!standing) areas = [info.Rect];
        foreach (var area in areas) changed.Add(new SDL_Rect { x = area.Left, y = area.Top, w = area.Width, h = area.Height });
        if (isShared) Share();
    }

    void Share()
    {
        touched.Clear();
        drawList!.Finish();
        foreach (var strip in strips)
            if (drawList.Touches(strip.Area)) touched.Add(strip);
        Crew.Do(touched.Count, number => drawList.DrawOn(touched[number]));
        drawList.Clear();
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
        drawList?.Dispose();
    }

    public override void Dispose() => Drop();
}
