using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zeza.Engine;

/// <summary>Draws with the processor alone, where there is no graphics card to be had.</summary>
internal sealed unsafe class RasterSurface(SDL_Window* window) : Surface
{
    SKSurface? surface;
    nint pixelsOf;

    public override SKCanvas? Begin(SKSizeI pixels, bool keep, out bool kept)
    {
        kept = true;
        var own = SDL_GetWindowSurface(window);
        if (own is null || own->pixels == 0) return null;
        if (surface is null || pixelsOf != own->pixels || surface.Canvas.DeviceClipBounds.Size != new SKSizeI(own->w, own->h))
        {
            kept = false;
            surface?.Dispose();
            pixelsOf = own->pixels;
            bool redFirst = own->format is SDL_PixelFormat.SDL_PIXELFORMAT_XBGR8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888;
            var info = new SKImageInfo(own->w, own->h, redFirst ? SKColorType.Rgba8888 : SKColorType.Bgra8888, SKAlphaType.Premul);
            surface = SKSurface.Create(info, own->pixels, own->pitch);
        }
        return surface?.Canvas;
    }

    public override SKImage Read() => surface!.Snapshot();
    public override void Show() => SDL_UpdateWindowSurface(window);
    public override void Dispose() => surface?.Dispose();
}
