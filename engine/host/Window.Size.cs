/*
 * Keeps the window's size, maximised state and full-screen state in the stage's prefs, and
 * restores them when a window is constructed without a width. RememberSoon only sets a deadline,
 * and Step calls Remember once it has passed. The constructor takes RememberedSize or else
 * ComfortableSize, then calls FillAsLastTime once the window exists.
 */
using SDL;
using static SDL.SDL3;

namespace Zeza.Engine;

// The window opens as the player has left it.
public sealed unsafe partial class Window
{
    const string WidthKey = "window.width", HeightKey = "window.height", FullScreenKey = "window.full", MaximisedKey = "window.maximised";

    /// <summary>
    /// MaxValue means that nothing waits to be stored.
    /// </summary>
    double rememberAt = double.MaxValue;

    bool IsFullScreen => Has(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
    bool IsMaximised => Has(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED);

    bool Has(SDL_WindowFlags flags) => (SDL_GetWindowFlags(window) & flags) != 0;

    void SwitchFullScreen() => SDL_SetWindowFullscreen(window, !IsFullScreen);

    void FillAsLastTime()
    {
        if (stage.Prefs.Int(MaximisedKey) == 1) SDL_MaximizeWindow(window);
        if (stage.Prefs.Int(FullScreenKey) == 1) SDL_SetWindowFullscreen(window, true);
    }

    // A desktop tells the new size and the change to full screen one after the other.
    void RememberSoon() => rememberAt = stage.Time.RealNow + 0.5;

    void Remember()
    {
        if (rememberAt == double.MaxValue) return;
        rememberAt = double.MaxValue;
        stage.Prefs.Set(FullScreenKey, IsFullScreen ? 1 : 0);
        if (!IsFullScreen) stage.Prefs.Set(MaximisedKey, IsMaximised ? 1 : 0);
        int width, height;
        // Width and height are stored only from a plain window, so filling the screen leaves the
        // last plain size remembered.
        if (IsFullScreen || IsMaximised || !SDL_GetWindowSize(window, &width, &height)) return;
        stage.Prefs.Set(WidthKey, width);
        stage.Prefs.Set(HeightKey, height);
    }

    // The screen may be a smaller one than last time.
    (int, int)? RememberedSize()
    {
        var (width, height, free) = (stage.Prefs.Int(WidthKey), stage.Prefs.Int(HeightKey), FreeRoom);
        // With no known free room, comparing with null is false, so the result is null.
        return width > 0 && height > 0 && width <= free?.w && height <= free?.h ? (width, height) : null;
    }

    static (int, int) ComfortableSize()
    {
        if (FreeRoom is not { } free) return (1280, 720);
        // Free room of 1920 by 1040 gives min(1728, 1664), hence 1664 by 936.
        int width = (int)Math.Min(free.w * 0.9, free.h * 0.9 * 16 / 9);
        return (width, width * 9 / 16);
    }

    static SDL_Rect? FreeRoom
    {
        get
        {
            SDL_Rect free;
            return SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &free) ? free : null;
        }
    }
}
