using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zeza.Engine;

/// <summary>Draws with the processor alone, on all its cores, where there is no graphics card: twice as fast as a driver that plays one.</summary>
internal sealed unsafe class RasterSurface(SDL_Window* window) : Surface
{
    // Waking the crew for fewer pixels than that costs more than it spares.
    const int StripHeight = 64, WorthSharing = 512 * 512;

    readonly SKPictureRecorder recorder = new();
    readonly List<SDL_Rect> changed = [];
    SDL_Surface* target;
    SKImageInfo info;
    nint pixelsOf;
    bool standing;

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
        pixelsOf = target->pixels;
        bool redFirst = target->format is SDL_PixelFormat.SDL_PIXELFORMAT_XBGR8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888;
        info = new SKImageInfo(target->w, target->h, redFirst ? SKColorType.Rgba8888 : SKColorType.Bgra8888, SKAlphaType.Premul);
        return recorder.BeginRecording(SKRect.Create(info.Width, info.Height), useRTree: true);
    }

    public override void End(IReadOnlyList<SKRectI> areas)
    {
        // The edges around the picture, too, when the window is new or has another size.
        if (!standing) areas = [info.Rect];
        changed.AddRange(areas.Select(a => new SDL_Rect { x = a.Left, y = a.Top, w = a.Width, h = a.Height }));
        using var picture = recorder.EndRecording();
        if (areas.Sum(a => a.Width * a.Height) < WorthSharing)
        {
            Draw(picture, 0, info.Height);
            return;
        }
        int[] tops = [.. Enumerable.Range(0, (info.Height + StripHeight - 1) / StripHeight).Select(strip => strip * StripHeight)
            .Where(top => areas.Any(a => a.Top < top + StripHeight && a.Bottom > top))];
        Crew.Do(tops.Length, strip => Draw(picture, tops[strip], Math.Min(StripHeight, info.Height - tops[strip])));
    }

    void Draw(SKPicture picture, int top, int height)
    {
        using var surface = SKSurface.Create(info.WithSize(info.Width, height), target->pixels + top * target->pitch, target->pitch);
        surface.Canvas.Translate(0, -top);
        surface.Canvas.DrawPicture(picture);
    }

    public override SKImage Read() => SKImage.FromPixelCopy(info, pixelsOf, target->pitch);

    public override void Show()
    {
        if (changed.Count == 0) SDL_UpdateWindowSurface(window);
        else fixed (SDL_Rect* areas = CollectionsMarshal.AsSpan(changed)) SDL_UpdateWindowSurfaceRects(window, areas, changed.Count);
        changed.Clear();
    }

    public override void Dispose() => recorder.Dispose();
}
