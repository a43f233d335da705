using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Zeza.Engine;

/// <summary>Lets the game go on when an X server refuses a request.</summary>
static partial class XErrors
{
    /// <summary>To be called once there is a connection. Without it the process would end: a window manager that goes away takes its frames with it, and a question about one may still be under way.</summary>
    public static unsafe void Survive()
    {
        if (SDL_GetCurrentVideoDriver() == "x11") XSetErrorHandler(&Ignore);
    }

    [UnmanagedCallersOnly]
    static int Ignore(nint display, nint error) => 0;

    [LibraryImport("libX11.so.6")]
    private static unsafe partial nint XSetErrorHandler(delegate* unmanaged<nint, nint, int> handler);
}
