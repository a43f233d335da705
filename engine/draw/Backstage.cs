using System.Runtime.InteropServices;

namespace Zeza.Engine;

/// <summary>Does what nobody waits for, on threads that step back whenever a frame needs the processor.</summary>
internal static class Backstage
{
    const int ThisThread = 0, Modest = 15;

    [ThreadStatic] static bool isHere;

    static readonly int helpers = Math.Clamp(Environment.ProcessorCount / 2, 1, 4);

    /// <summary>Whether the present thread is one of these.</summary>
    public static bool IsHere => isHere;

    /// <summary>Does something with each of these, the first ones first.</summary>
    public static Task Do<T>(IReadOnlyList<T> things, Action<T> work)
    {
        int taken = -1;
        return Task.WhenAll(Enumerable.Range(0, Math.Min(helpers, things.Count)).Select(_ => Task.Factory.StartNew(Help, TaskCreationOptions.LongRunning)));

        void Help()
        {
            StepBack();
            for (int number; (number = Interlocked.Increment(ref taken)) < things.Count;) work(things[number]);
        }
    }

    static void StepBack()
    {
        isHere = true;
        Thread.CurrentThread.Priority = ThreadPriority.Lowest;
        // Linux knows no such priority, but lets a thread be modest.
        if (OperatingSystem.IsLinux()) _ = setpriority(ThisThread, ThisThread, Modest);
    }

    [DllImport("libc")]
    static extern int setpriority(int which, int who, int modesty);
}
