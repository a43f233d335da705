using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Zeza.Engine;

// Logging out, shutting down and a terminal's Ctrl+C end the game as the window's X does.
public sealed unsafe partial class Window
{
    static readonly PosixSignal[] signals = [PosixSignal.SIGTERM, PosixSignal.SIGHUP, PosixSignal.SIGINT];

    // No system waits for ever.
    static readonly TimeSpan patience = TimeSpan.FromSeconds(5);

    readonly ManualResetEventSlim closed = new();
    PosixSignalRegistration[] endings = [];

    void ListenForEnding()
    {
        endings = Array.ConvertAll(signals, signal => PosixSignalRegistration.Create(signal, End));
        if (!OperatingSystem.IsWindows()) return;
        var handle = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_WIN32_HWND_POINTER, 0);
        SetWindowSubclass(handle, &Answer, 0, GCHandle.ToIntPtr(self));
    }

    void End(PosixSignalContext signal)
    {
        signal.Cancel = true;
        stage.Post(stage.Quit);
        // Some systems end the program as soon as it has answered.
        closed.Wait(patience);
    }

    void Close()
    {
        if (closed.IsSet) return;
        Remember();
        stage.Close();
        closed.Set();
    }

    // Windows tells it to the window alone, and ends the program when that has answered.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvStdcall)])]
    static nint Answer(nint handle, uint message, nint word, nint more, nuint number, nint window)
    {
        const uint sessionEnds = 0x16;
        if (message == sessionEnds && word != 0 && GCHandle.FromIntPtr(window).Target is Window ending)
        {
            ending.stage.Quit();
            Guard.Run(ending, static one => one.Close());
        }
        return DefSubclassProc(handle, message, word, more);
    }

    [LibraryImport("comctl32")]
    private static partial int SetWindowSubclass(nint window, delegate* unmanaged[Stdcall]<nint, uint, nint, nint, nuint, nint, nint> answer, nuint number, nint data);

    [LibraryImport("comctl32")]
    private static partial nint DefSubclassProc(nint window, uint message, nint word, nint more);
}
