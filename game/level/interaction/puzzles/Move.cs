using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The steps of a move in a puzzle, which can be brought to their end at once.</summary>
internal sealed class Move(IEnumerator first)
{
    // What waits for stage time to pass gets nowhere while it stands still.
    const int MostStepsAtOnce = 10_000;

    readonly Stack<IEnumerator> steps = new([first]);
    bool stepping;

    /// <summary>What the move waits for now.</summary>
    public object? WaitsFor { get; private set; }

    /// <summary>It didn't reach its end by itself.</summary>
    public bool IsCutOff { get; private set; }

    /// <summary>Goes on to the next wait, or to the end.</summary>
    public bool Next()
    {
        int hurried = 0;
        while (steps.TryPeek(out var current))
        {
            stepping = true;
            bool more;
            try { more = current.MoveNext(); }
            finally { stepping = false; }
            if (!more)
            {
                (steps.Pop() as IDisposable)?.Dispose();
                continue;
            }
            WaitsFor = current.Current;
            if (WaitsFor is IEnumerator inner) steps.Push(inner);
            else if (!IsCutOff) return true;
            else if (++hurried > MostStepsAtOnce) return false;
            else (WaitsFor as Tween)?.Finish();
        }
        return false;
    }

    /// <summary>Does what is left without waiting; a move that cuts itself off does so when its present step is over.</summary>
    public void Finish()
    {
        IsCutOff = true;
        if (stepping) return;
        (WaitsFor as Tween)?.Finish();
        Next();
    }
}
