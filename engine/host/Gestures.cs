using System.Collections;

namespace Zeza.Engine;

/// <summary>What a hand does on the screen: each gesture is a list of what happens between two frames.</summary>
public sealed class Gestures(Pointer pointer)
{
    const int QuickMove = 15;

    /// <summary>How many frames the way from one place to another takes.</summary>
    public int MoveFrames { get; init; } = QuickMove;

    public IEnumerable Tap(Vec at)
    {
        foreach (var frame in Press(at)) yield return frame;
        yield return null;
        yield return null;
        foreach (var frame in Release()) yield return frame;
    }

    /// <summary>Presses at one place, goes to another and lets go there.</summary>
    public IEnumerable Drag(Vec from, Func<Vec> to)
    {
        foreach (var frame in Press(from)) yield return frame;
        Vec goal;
        try { goal = to(); }
        catch
        {
            pointer.Release(from); // Whoever goes on after that isn't still holding something.
            throw;
        }
        foreach (var frame in MoveTo(goal)) yield return frame;
        foreach (var frame in Release()) yield return frame;
    }

    public IEnumerable Press(Vec at)
    {
        pointer.Move(at);
        yield return null;
        pointer.Press(at);
        yield return null;
    }

    /// <summary>Goes there, pressed or not.</summary>
    public IEnumerable MoveTo(Vec goal)
    {
        var from = pointer.At;
        for (int i = 1; i <= MoveFrames; i++)
        {
            pointer.Move(i == MoveFrames ? goal : Vec.Lerp(from, goal, i / (float)MoveFrames));
            yield return null;
        }
    }

    public IEnumerable Release()
    {
        pointer.Release(pointer.At);
        yield return null;
        yield return null;
    }
}
