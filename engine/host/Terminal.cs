using System.Runtime.InteropServices;

namespace Zeza.Engine;

/// <summary>The terminal in which the program was started, if there is one.</summary>
public static partial class Terminal
{
    const int Output = -11, OfParent = -1;
    const uint File = 1, Pipe = 3;

    /// <summary>Lets the console's lines appear there. Windows gives a program with a window none, not even its parent's.</summary>
    public static void Join()
    {
        if (!OperatingSystem.IsWindows()) return;
        if (GetFileType(GetStdHandle(Output)) is File or Pipe) return;
        // The prompt is back already: what is told begins on a line of its own.
        if (AttachConsole(OfParent)) Console.WriteLine();
    }

    [LibraryImport("kernel32")]
    private static partial nint GetStdHandle(int which);

    [LibraryImport("kernel32")]
    private static partial uint GetFileType(nint handle);

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(int process);
}
