using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Zeza.Engine;

/// <summary>A small window of the system's own, for what must be told before there is a game.</summary>
public static unsafe partial class MessageBox
{
    const uint ErrorSign = 0x10;

    /// <summary>Waits until the player has read it. Where there is no screen, nothing happens.</summary>
    public static void Show(string title, string text)
    {
        // Here the libraries may be what is missing.
        if (OperatingSystem.IsWindows()) _ = MessageBoxW(0, text, title, ErrorSign);
        else SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);
    }

    [LibraryImport("user32", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint owner, string text, string title, uint kind);
}
