using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zeza.Tests;

/// <summary>What can be seen on the screen, whatever a window believes that it shows.</summary>
static partial class Desktop
{
    const string X = "libX11.so.6";

    [LibraryImport(X)] private static partial nint XOpenDisplay(nint name);
    [LibraryImport(X)] private static partial nint XDefaultRootWindow(nint display);
    [LibraryImport(X)] private static partial nint XGetImage(nint display, nint window, int x, int y, uint width, uint height, nuint planes, int format);
    [LibraryImport(X)] private static partial nuint XGetPixel(nint image, int x, int y);
    [LibraryImport(X)] private static partial int XDestroyImage(nint image);
    [LibraryImport(X)] private static partial int XCloseDisplay(nint display);
    [LibraryImport(X)] private static partial int XTranslateCoordinates(nint display, nint from, nint to, int x, int y, out int toX, out int toY, out nint child);

    /// <summary>Lets windows be moved and maximised until the answer is disposed of.</summary>
    public static IDisposable Manage()
    {
        _ = XCloseDisplay(Connect()); // where there is none, openbox ends at once
        // A window that is shown before the manager is ready waits for it for ever.
        var ready = Path.Combine(Path.GetTempPath(), $"zeza-test-{Guid.NewGuid():N}");
        try
        {
            var manager = new Manager(Process.Start("openbox", ["--startup", $"touch {ready}"]));
            Assert.True(SpinWait.SpinUntil(() => File.Exists(ready), TimeSpan.FromSeconds(20)), "openbox doesn't begin its work");
            File.Delete(ready);
            return manager;
        }
        catch (Win32Exception)
        {
            Assert.Skip("Without openbox nobody maximises a window.");
            throw;
        }
    }

    sealed class Manager(Process openbox) : IDisposable
    {
        public void Dispose()
        {
            openbox.Kill();
            openbox.WaitForExit();
            openbox.Dispose();
        }
    }

    /// <summary>Asks where a window lies that is gone already.</summary>
    public static void AskForGoneWindow()
    {
        var display = Connect();
        _ = XTranslateCoordinates(display, 1, XDefaultRootWindow(display), 0, 0, out _, out _, out _);
        _ = XCloseDisplay(display);
    }

    public static SKColor PixelAt(int x, int y)
    {
        const int wholePixels = 2;
        var display = Connect();
        var image = XGetImage(display, XDefaultRootWindow(display), x, y, 1, 1, nuint.MaxValue, wholePixels);
        var colour = new SKColor((uint)XGetPixel(image, 0, 0) | 0xFF000000);
        _ = XDestroyImage(image);
        _ = XCloseDisplay(display);
        return colour;
    }

    static nint Connect()
    {
        var display = NativeLibrary.TryLoad(X, out _) ? XOpenDisplay(0) : 0;
        if (display == 0) Assert.Skip("Only an X server tells what can be seen, and there is none.");
        return display;
    }
}
