using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Zeza.Engine;

/// <summary>Does what nobody waits for, on threads that step back whenever a frame needs the processor.</summary>
internal static class Backstage
{
    // As Linux counts: how modest a thread is that works for later, or for what is already seen, though coarse.
    const int ForLater = 15, ForNow = 10;

    // In milliseconds, for whoever draws for longer than any picture takes, or waits for what is done here.
    const int Patience = 20;

    static readonly ManualResetEventSlim isQuiet = new(true, spinCount: 0);

    [ThreadStatic] static bool isHere;

    static readonly int helpers = Math.Clamp(Environment.ProcessorCount / 2, 1, 4);

    static readonly Lazy<BlockingCollection<Task>> soon = new(Open);

    /// <summary>Whether the present thread is one of these.</summary>
    public static bool IsHere => isHere;

    /// <summary>Nothing new is begun here until <see cref="GoOn"/>, as while a picture is drawn: however modest a thread is, who wakes up may wait for its core.</summary>
    public static void Pause() => isQuiet.Reset();

    public static void GoOn() => isQuiet.Set();

    /// <summary>Does something with each of these, the first ones first.</summary>
    public static Task Do<T>(IReadOnlyList<T> things, Action<T> work)
    {
        int taken = -1;
        return Task.WhenAll(Enumerable.Range(0, Math.Min(helpers, things.Count)).Select(_ => Task.Factory.StartNew(Help, TaskCreationOptions.LongRunning)));

        void Help()
        {
            StepBack(ForLater, ThreadPriority.Lowest);
            for (int number; (number = Interlocked.Increment(ref taken)) < things.Count;)
            {
                isQuiet.Wait(Patience);
                work(things[number]);
            }
        }
    }

    /// <summary>Does something that the player will soon see; it doesn't wait for what is done for later.</summary>
    public static Task Soon(Action work)
    {
        var task = new Task(work);
        soon.Value.Add(task);
        return task;
    }

    static BlockingCollection<Task> Open()
    {
        var tasks = new BlockingCollection<Task>();
        for (int i = 0; i < helpers; i++) new Thread(Serve) { IsBackground = true, Name = "Pictures" }.Start();
        return tasks;

        void Serve()
        {
            StepBack(ForNow, ThreadPriority.BelowNormal);
            foreach (var task in tasks.GetConsumingEnumerable())
            {
                isQuiet.Wait(Patience);
                task.RunSynchronously();
            }
        }
    }

    /// <param name="priority">For systems that know such a thing.</param>
    static void StepBack(int modesty, ThreadPriority priority)
    {
        isHere = true;
        Thread.CurrentThread.Priority = priority;
        if (!OperatingSystem.IsLinux()) return;
        const int thisThread = 0, batch = 3;
        int none = 0;
        _ = setpriority(thisThread, thisThread, modesty);
        // However modest, it would take the core of a thread that draws when it wakes up, and keep it for milliseconds.
        _ = sched_setscheduler(thisThread, batch, ref none);
    }

    [DllImport("libc")]
    static extern int setpriority(int which, int who, int modesty);

    [DllImport("libc")]
    static extern int sched_setscheduler(int thread, int policy, ref int priority);
}
