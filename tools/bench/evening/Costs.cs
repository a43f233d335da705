using System.Runtime;
using System.Runtime.InteropServices;

namespace Zeza.Tools;

/// <summary>What the present thread has used so far, in milliseconds and bytes; two of them tell what something has cost.</summary>
/// <param name="Processor">What it had of the processor; on a busy machine less than the time that went by.</param>
/// <param name="All">What all threads had together: drawing is shared out among them.</param>
/// <param name="Collecting">How long the garbage collector made it wait.</param>
/// <param name="Compiling">How long the runtime compiled code that was used for the first time.</param>
internal readonly record struct Costs(double Processor, double All, double Collecting, double Compiling, long Garbage)
{
    public static Costs Now => new(
        ProcessorTime, Environment.CpuUsage.TotalTime.TotalMilliseconds, GC.GetTotalPauseDuration().TotalMilliseconds, JitInfo.GetCompilationTime(currentThread: true).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread());

    public static Costs operator -(Costs now, Costs before) =>
        new(now.Processor - before.Processor, now.All - before.All, now.Collecting - before.Collecting, now.Compiling - before.Compiling, now.Garbage - before.Garbage);

    static double ProcessorTime
    {
        get
        {
            const int ofThisThread = 3;
            return OperatingSystem.IsLinux() && clock_gettime(ofThisThread, out var time) == 0 ? time.Seconds * 1e3 + time.Nanoseconds / 1e6 : 0;
        }
    }

    [StructLayout(LayoutKind.Sequential)]
    record struct TimeSpec(nint Seconds, nint Nanoseconds);

    [DllImport("libc")]
    static extern int clock_gettime(int clock, out TimeSpec time);
}
