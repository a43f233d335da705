using System.Diagnostics;
using System.Runtime.ExceptionServices;
using System.Runtime.InteropServices;

namespace Zeza.Engine;

/// <summary>Shares the work of one picture among all cores: the thread pool wakes its threads one by one, and often has none to spare.</summary>
internal static class Crew
{
    const int Most = 16;
    const double LongestAwake = 10;

    sealed class Job(int count, Action<int> work)
    {
        public ExceptionDispatchInfo? Fault;
        readonly CountdownEvent left = new(count);
        int taken = -1;

        public void Help()
        {
            for (int number; (number = Interlocked.Increment(ref taken)) < count; left.Signal())
            {
                try
                {
                    work(number);
                }
                catch (Exception e)
                {
                    Fault = ExceptionDispatchInfo.Capture(e);
                }
            }
        }

        /// <summary>Stays awake for as long as a picture may take: who sleeps gives his core away, and may have to wait for milliseconds until he has one again.</summary>
        public void WaitForOthers()
        {
            long begun = Stopwatch.GetTimestamp();
            while (!left.IsSet && Stopwatch.GetElapsedTime(begun).TotalMilliseconds < LongestAwake) Thread.SpinWait(10);
            left.Wait();
        }
    }

    /// <summary>A thread that stays on its own core: Linux may let two of them wait for each other while another core is idle.</summary>
    sealed class Helper
    {
        readonly int core;
        Job? next;

        public Helper(int core)
        {
            this.core = core;
            new Thread(Serve) { IsBackground = true, Name = "Drawing" }.Start();
        }

        public void Call(Job job)
        {
            lock (this)
            {
                next = job;
                Monitor.Pulse(this);
            }
        }

        void Serve()
        {
            if (OperatingSystem.IsLinux()) StayOn(core);
            while (true) Next().Help();
        }

        Job Next()
        {
            lock (this)
            {
                while (next is null) Monitor.Wait(this);
                var job = next;
                next = null;
                return job;
            }
        }
    }

    static readonly Helper[] helpers = [.. Enumerable.Range(0, Math.Min(Environment.ProcessorCount, Most)).Select(core => new Helper(core))];

    public static int Size => helpers.Length;

    /// <summary>Does something for each number below a count, and waits for all of it.</summary>
    public static void Do(int count, Action<int> work)
    {
        var job = new Job(count, work);
        // The core that the caller runs on is busy with him.
        int here = Thread.GetCurrentProcessorId();
        int called = Shortcuts.Take(Shortcut.Crew) ? Math.Min(helpers.Length, count) : 1;
        for (int i = 1; i < called; i++) helpers[(here + i) % helpers.Length].Call(job);
        job.Help();
        job.WaitForOthers();
        job.Fault?.Throw();
    }

    /// <summary>Does nothing where the process may not use all cores.</summary>
    static void StayOn(int core)
    {
        ulong cores = 1ul << core;
        _ = sched_setaffinity(0, sizeof(ulong), ref cores);
    }

    [DllImport("libc")]
    static extern int sched_setaffinity(int thread, nint length, ref ulong cores);
}
