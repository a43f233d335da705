using System.Runtime.InteropServices;

namespace Zeza.Engine;

// Logging out, shutting down and a terminal's Ctrl+C end the game as the window's X does.
public sealed partial class Window
{
    static readonly PosixSignal[] signals = [PosixSignal.SIGTERM, PosixSignal.SIGHUP, PosixSignal.SIGINT];

    // Some systems end the program as soon as it has answered, and all of them when it takes long.
    static readonly TimeSpan patience = TimeSpan.FromSeconds(5);

    readonly ManualResetEventSlim closed = new();
    readonly PosixSignalRegistration[] endings;

    void End(PosixSignalContext signal)
    {
        signal.Cancel = true;
        stage.Post(stage.Quit);
        closed.Wait(patience);
    }
}
