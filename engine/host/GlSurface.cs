/*
 * Draws into a window through Skia on OpenGL. Prepare sets the attributes before the window
 * exists, then TryMake creates the context and Skia's own on top, or destroys the context and
 * returns null. In each frame Begin provides surfaces of the right size, For hands out the canvas
 * and Show brings the picture to the window. Drawing goes straight to the window's framebuffer
 * unless Begin is told to keep the picture: then it goes to aside, which Read needs and Show
 * copies.
 */
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zeza.Engine;

/// <summary>Draws with the graphics card.</summary>
internal sealed unsafe class GlSurface : Surface
{
    const uint Rgba8 = 0x8058;
    static readonly string[] PlayedCards = ["llvmpipe", "softpipe", "swrast", "SwiftShader", "Software", "GDI Generic", "Basic Render"];
    /// <summary>
    /// In bytes: 768 &lt;&lt; 20 is 805,306,368, which still fits an int before it widens to long.
    /// </summary>
    const long TextureMemory = 768 << 20;

    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly GRContext skia;
    readonly SKPaint copying = new() { BlendMode = SKBlendMode.Src };
    GRBackendRenderTarget? target;
    SKSurface? shown, aside;

    GlSurface(SDL_Window* window, SDL_GLContextState* context, GRContext skia)
    {
        this.window = window;
        this.context = context;
        this.skia = skia;
    }

    /// <summary>To be set before the window is made.</summary>
    public static void Prepare()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
    }

    /// <summary>None where the system can't do it.</summary>
    /// <param name="played">Whether a driver will do that only plays a graphics card on the processor.</param>
    public static GlSurface? TryMake(SDL_Window* window, bool played)
    {
        var context = SDL_GL_CreateContext(window);
        if (context is null) return null;
        SDL_GL_MakeCurrent(window, context);
        // Asks the driver for its name, so the context must already be current. A played card is
        // refused here unless the caller accepts one.
        if (!played && IsPlayed())
        {
            SDL_GL_DestroyContext(context);
            return null;
        }
        SDL_GL_SetSwapInterval(1);
        // Some systems hand out an address for any name at all, and Skia would call what isn't there.
        using var gl = GRGlInterface.Create(name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        if (gl is not null && GRContext.CreateGl(gl) is { } skia)
        {
            skia.SetResourceCacheLimit(TextureMemory);
            return new GlSurface(window, context, skia);
        }
        SDL_GL_DestroyContext(context);
        return null;
    }

    static bool IsPlayed()
    {
        const uint nameOfRenderer = 0x1F01;
        var getString = (delegate* unmanaged<uint, nint>)SDL_GL_GetProcAddress("glGetString");
        // Without an address or a name the text is empty, matches no entry, and the card counts as
        // a real one.
        string name = getString is null ? "" : Marshal.PtrToStringUTF8(getString(nameOfRenderer)) ?? "";
        return PlayedCards.Any(p => name.Contains(p, StringComparison.OrdinalIgnoreCase));
    }

    public override bool IsSlow => false;

    public override bool Begin(SKSizeI pixels, bool keep, out bool kept)
    {
        // A new size drops aside too, so kept comes out false below even if the caller asked to
        // keep.
        if (target is null || target.Width != pixels.Width || target.Height != pixels.Height)
        {
            Drop();
            // Framebuffer 0 is the window's own, and the 8 stencil bits match what Prepare asked
            // for.
            target = new GRBackendRenderTarget(pixels.Width, pixels.Height, 0, 8, new GRGlFramebufferInfo(0, Rgba8));
            shown = SKSurface.Create(skia, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        }
        // What has been shown is lost to the card, so a picture to be mended is drawn aside and copied.
        kept = keep && aside is not null;
        // Since kept is decided before this, the first frame with keep reports false: a fresh
        // aside holds no earlier picture.
        if (keep) aside ??= SKSurface.Create(skia, true, new SKImageInfo(pixels.Width, pixels.Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        else
        {
            aside?.Dispose();
            aside = null;
        }
        return (aside ?? shown) is not null;
    }

    public override Easel For(float work) => new PlainEasel((aside ?? shown)!.Canvas);

    public override SKImage Read()
    {
        using var shot = (aside ?? throw new InvalidOperationException("The picture wasn't kept")).Snapshot();
        return shot.ToRasterImage(true);
    }

    public override void Show(bool whole)
    {
        // With Src the copy replaces the window's old pixels instead of blending with them.
        if (aside is not null && shown is not null) shown.Canvas.DrawSurface(aside, 0, 0, copying);
        skia.Flush();
        SDL_GL_SwapWindow(window);
    }

    void Drop()
    {
        aside?.Dispose();
        shown?.Dispose();
        target?.Dispose();
        aside = null;
    }

    public override void Dispose()
    {
        // Surfaces go first, then Skia's context, and the GL context last, because the others free
        // their resources through it.
        Drop();
        copying.Dispose();
        skia.Dispose();
        SDL_GL_DestroyContext(context);
    }
}
