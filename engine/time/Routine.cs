/*
 * Runs nested iterators as one operation spread over frames. Step advances the top of the stack
 * until it yields something other than an iterator, and Continue lets it go on once that wait is
 * over. A yielded iterator is pushed and runs at once; the one below goes on when it ends. The
 * natural end, Stop and an exception all set Done and lead to CleanUp.
 */
using System.Collections;

namespace Zeza.Engine;

/// <summary>An operation that can wait: an iterator that yields what it waits for.</summary>
public sealed class Routine
{
    readonly Stack<IEnumerator> steps = [];
    Wait? wait;
    long waitsSince;
    bool running;

    internal Routine(Component owner, IEnumerator first)
    {
        Owner = owner;
        steps.Push(first);
    }

    internal Component Owner { get; }

    /// <summary>Ran to its end, or was stopped.</summary>
    public bool Done { get; private set; }

    internal bool WaitsForEndOfFrame => wait is Wait.EndOfFrameWait;

    /// <summary>Ends the routine for good; its clean-up code runs. The step under way still finishes.</summary>
    public void Stop()
    {
        if (Done) return;
        Done = true;
        wait?.Abandon();
        wait = null;
        // A step that stops its own routine is still executing here, so Step cleans up once it
        // returns.
        if (!running) CleanUp();
    }

    internal void Continue(Stage stage)
    {
        // A routine that began its wait in this frame doesn't go on in the same frame, unless it
        // waits for the frame's end.
        if (Done || Owner.Destroyed || stage.Time.FrameCount == waitsSince && !WaitsForEndOfFrame) return;
        Step(stage);
    }

    internal void Step(Stage stage)
    {
        running = true;
        try
        {
            if (wait?.IsOver(stage) == false) return;
            wait = null;
            while (steps.TryPeek(out var current))
            {
                if (!current.MoveNext())
                {
                    (steps.Pop() as IDisposable)?.Dispose();
                    if (Done) break;
                    continue;
                }
                if (Done) break;
                if (current.Current is IEnumerator inner)
                {
                    steps.Push(inner);
                    continue;
                }
                wait = WaitFor(current.Current);
                waitsSince = stage.Time.FrameCount;
                wait?.Begin(stage);
                return;
            }
            Done = true;
        }
        catch (Exception e)
        {
            Log.Error($"{Owner}: {e}");
            Done = true;
        }
        finally
        {
            running = false;
            if (Done) CleanUp();
        }
    }

    /// <summary>
    /// Any other type throws, which Step logs before it ends the routine. A failed task counts as
    /// over, since only its completion is asked.
    /// </summary>
    static Wait? WaitFor(object? given) => given switch
    {
        null => null,
        Wait wait => wait,
        Routine routine => Wait.For(routine),
        Task task => Wait.For(task),
        SceneLoad load => Wait.For(load),
        Tween tween => Wait.For(tween),
        _ => throw new InvalidOperationException($"A routine can't wait for a {given.GetType().Name}"),
    };

    void CleanUp()
    {
        // The innermost iterator is disposed first.
        while (steps.TryPop(out var step))
            if (step is IDisposable cleanUp) Guard.Run(Owner, cleanUp.Dispose);
    }
}
