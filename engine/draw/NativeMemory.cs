using System.Runtime.InteropServices;

namespace Zeza.Engine;

/// <summary>The memory that pixels lie in, outside of the collector's.</summary>
internal static class NativeMemory
{
    const int LeastOfItsOwn = -3, Megabyte = 1 << 20;

    /// <summary>Has large pictures leave the process when they are dropped; Linux would keep their memory for later, in ever more pieces.</summary>
    public static void ReturnEarly()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _ = mallopt(LeastOfItsOwn, Megabyte);
        }
        catch (Exception e) when (e is EntryPointNotFoundException or DllNotFoundException)
        {
            // Another C library, with ways of its own.
        }
    }

    [DllImport("libc")]
    static extern int mallopt(int parameter, int value);
}
