/*
 * Keeps the started routines in a list that Continue steps, in separate passes for end-of-frame
 * waits and all others, and then clears of those that are done.
 */
using System.Collections;

namespace Zeza.Engine;

/// <summary>All routines under way.</summary>
public sealed class Routines
{
    readonly Stage stage;
    readonly List<Routine> running = [];

    internal Routines(Stage stage) => this.stage = stage;

    internal Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        if (owner.Destroyed || !owner.Object.ShownInScene)
        {
            Log.Warn($"{owner}: a routine can't be started while its object is hidden");
            routine.Stop();
            return routine;
        }
        // Listed before its first step, so that a StopAll from within that step finds it.
        running.Add(routine);
        routine.Step(stage);
        return routine;
    }

    internal void StopAll(Component owner)
    {
        int count = running.Count;
        for (int i = 0; i < count; i++)
            if (ReferenceEquals(running[i].Owner, owner)) running[i].Stop();
    }

    internal void Continue(bool endOfFrame)
    {
        // A step may start routines; they join the end of the list and are left for a later pass.
        int count = running.Count;
        for (int i = 0; i < count; i++)
            if (running[i].WaitsForEndOfFrame == endOfFrame) running[i].Continue(stage);
        running.RemoveAll(r => r.Done);
    }
}
