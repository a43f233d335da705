using System.Runtime.ExceptionServices;

namespace Zeza.Engine;

/// <summary>Shares the work of one picture among all cores: the thread pool wakes its threads one by one, and often has none to spare.</summary>
internal static class Crew
{
    sealed class Job(int count, Action<int> work)
    {
        public readonly CountdownEvent Left = new(count);
        public ExceptionDispatchInfo? Fault;
        int taken = -1;

        public void Help()
        {
            for (int number; (number = Interlocked.Increment(ref taken)) < count; Left.Signal())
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
    }

    static readonly int helpers = Math.Min(Environment.ProcessorCount, 16) - 1;
    static readonly SemaphoreSlim called = new(0);
    static volatile Job? current;

    static Crew()
    {
        for (int i = 0; i < helpers; i++) new Thread(Serve) { IsBackground = true, Name = "Drawing" }.Start();
    }

    /// <summary>Does something for each number below a count, and waits for all of it.</summary>
    public static void Do(int count, Action<int> work)
    {
        var job = current = new Job(count, work);
        int wanted = Math.Min(helpers, count - 1) - called.CurrentCount;
        if (wanted > 0) called.Release(wanted);
        job.Help();
        job.Left.Wait();
        current = null;
        job.Fault?.Throw();
    }

    static void Serve()
    {
        while (true)
        {
            called.Wait();
            current?.Help();
        }
    }
}
