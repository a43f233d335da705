using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zeza.Engine;

/// <summary>The native window that a stage is played in.</summary>
public sealed unsafe partial class Window : IDisposable
{
    // Where there is no graphics card, asking for one takes a fifth of the start: it is done only now and then.
    const string WithoutCardKey = "window.withoutCard";
    const int StartsWithoutAsking = 10;

    readonly Stage stage;
    readonly Surface surface;
    readonly SDL_Window* window;
    readonly MouseCursor cursor;
    readonly Action draw;
    Stage seen;
    Renderer renderer;
    bool uncovered = true;
    float lastFit;
    double resizedAt;

    /// <param name="gl">Whether GL draws; if nothing is said, it does where there is a graphics card.</param>
    /// <exception cref="NoDisplayException">There is no screen to open a window on.</exception>
    public Window(Stage stage, string title, int width = 0, int height = 0, bool? gl = null)
    {
        this.stage = stage;
        draw = Draw;
        seen = stage;
        renderer = new Renderer(stage);
        FindScreen();
        bool asLastTime = width == 0;
        if (asLastTime) (width, height) = RememberedSize() ?? ComfortableSize();
        int spared = gl is null ? stage.Prefs.Int(WithoutCardKey) : 0;
        surface = Open(title, width, height, spared > 0 ? false : gl, out window);
        if (gl is null) stage.Prefs.Set(WithoutCardKey, UsesGl ? 0 : spared > 0 ? spared - 1 : StartsWithoutAsking);
        cursor = new MouseCursor();
        SDL_SetWindowMinimumSize(window, 480, 270);
        if (asLastTime) FillAsLastTime();
        stage.Device.FullScreenSwitched = SwitchFullScreen;
        ListenForHolding();
        ListenForEnding();
        SDL_ShowWindow(window);
        stage.Images.Resolution = Fit;
    }

    /// <summary>Finds the way to the screen, which takes as long as reading a scene. A window does so by itself if nobody has before.</summary>
    /// <exception cref="NoDisplayException">There is none.</exception>
    public static void FindScreen()
    {
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_VIDEO) != 0) return;
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
        // What the processor has drawn needs no detour over a played card.
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
        SDL_SetAppMetadata(Device.AppName, Device.AppVersion, Device.AppName.ToLowerInvariant());
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw new NoDisplayException(SDL_GetError());
        XErrors.Survive();
    }

    // Hidden until it is known how it is drawn, for that can't be changed later.
    static Surface Open(string title, int width, int height, bool? gl, out SDL_Window* window)
    {
        const SDL_WindowFlags flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        if (gl != false)
        {
            GlSurface.Prepare();
            window = SDL_CreateWindow(title, width, height, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
            if (window is not null && GlSurface.TryMake(window, played: gl == true) is { } card) return card;
            if (window is not null) SDL_DestroyWindow(window);
        }
        window = SDL_CreateWindow(title, width, height, flags);
        return window is null ? throw new NoDisplayException(SDL_GetError()) : new RasterSurface(window);
    }

    public Stage Stage => stage;

    /// <summary>Whether the player has seen anything yet.</summary>
    public bool HasShown { get; private set; }

    /// <summary>Whether GL draws, or the processor.</summary>
    public bool UsesGl => surface is GlSurface;

    /// <summary>The window's size in pixels.</summary>
    public SKSizeI Pixels
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(window, &width, &height);
            return new SKSizeI(Math.Max(1, width), Math.Max(1, height));
        }
    }

    float Fit => Renderer.Fit(stage.Screen, Pixels);

    /// <summary>Gives the window its picture on the desktop.</summary>
    public void ShowIcon(Image image)
    {
        if (image.SharpPixels(2).At(1) is not { } pixels) return;
        using var icon = new SKBitmap(new SKImageInfo(64, 64, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        using (var canvas = new SKCanvas(icon)) canvas.DrawImage(pixels, SKRect.Create(64, 64), new SKSamplingOptions(SKFilterMode.Linear));
        var lent = SDL_CreateSurfaceFrom(64, 64, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, icon.GetPixels(), icon.RowBytes);
        SDL_SetWindowIcon(window, lent);
        SDL_DestroySurface(lent);
    }

    /// <summary>Lets a window of another process raise itself: Windows grants that only to what the player has just started.</summary>
    public static void LetOthersRaise()
    {
        const int anybody = -1;
        if (OperatingSystem.IsWindows()) AllowSetForegroundWindow(anybody);
    }

    [LibraryImport("user32")]
    private static partial int AllowSetForegroundWindow(int process);

    /// <summary>Brings the window before the player's eyes.</summary>
    public void Raise()
    {
        if (Has(SDL_WindowFlags.SDL_WINDOW_MINIMIZED)) SDL_RestoreWindow(window);
        if (OperatingSystem.IsWindows())
        {
            // It may give a window the keyboard, and leave it below the others.
            SDL_SetWindowAlwaysOnTop(window, true);
            SDL_SetWindowAlwaysOnTop(window, false);
        }
        SDL_RaiseWindow(window);
    }

    /// <summary>Plays until the player or the game wants to end.</summary>
    public void Run()
    {
        while (!stage.Quitting) Step();
        Close();
    }

    /// <summary>Sleeps until a frame is due; then takes what the player did, and plays it.</summary>
    public void Step()
    {
        if (UntilNext > TimeSpan.Zero) Sleep();
        TakeEvents();
        if (stage.Time.RealNow > rememberAt) Remember();
        if (HasShown) stage.TendSound(); // The first picture doesn't wait for it.
        PlayDue();
    }

    /// <summary>Draws what the window shows; <see cref="Step"/> does so by itself.</summary>
    public void Draw()
    {
        if (Has(SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN)) return;
        Backstage.Pause();
        SharpenAfterResize();
        if (seen != stage.Seen) renderer = new Renderer(seen = stage.Seen);
        if (renderer.Update(surface, Pixels) || uncovered) Show();
        Backstage.GoOn();
        HasShown |= renderer.ShowsAnything;
    }

    void Show()
    {
        stage.Files.Await();
        using var effort = Effort.Of("showing");
        surface.Show(uncovered);
        uncovered = false;
    }

    // Only once the window has kept its size for a moment: the old picture is stretched meanwhile.
    void SharpenAfterResize()
    {
        if (lastFit != Fit) (lastFit, resizedAt) = (Fit, stage.Time.RealNow);
        stage.Images.Resizing = stage.Images.Resolution != Fit;
        if (stage.Images.Resizing && stage.Time.RealNow - resizedAt > 0.3) stage.Images.Resolution = Fit;
    }

    /// <summary>What the window shows now.</summary>
    public SKImage Shoot()
    {
        renderer.Update(surface, Pixels, keep: true);
        return surface.Read();
    }

    public void Dispose()
    {
        closed.Set();
        foreach (var ending in endings) ending.Dispose();
        StopListening();
        cursor.Dispose();
        surface.Dispose();
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }
}

/// <summary>There is no screen to open a window on.</summary>
public sealed class NoDisplayException(string? reason) : Exception($"No window can be opened here: {reason}. The game needs a graphical desktop.");
