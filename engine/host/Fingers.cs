using System.Collections;

namespace Zeza.Engine;

/// <summary>What a hand does on the screen: each gesture is a list of what happens between two frames.</summary>
public sealed class Fingers(Pointer pointer)
{
    const int Quick = 15;

    /// <summary>How many frames something that is dragged takes to its place.</summary>
    public int DragFrames { get; init; } = Quick;

    public IEnumerable Tap(Vec at)
    {
        pointer.Move(at);
        yield return null;
        foreach (var frame in TapAtOnce(at)) yield return frame;
    }

    /// <summary>Taps what is there now: something that moves may be gone a frame later.</summary>
    public IEnumerable TapAtOnce(Vec at)
    {
        pointer.Press(at);
        yield return null;
        yield return null;
        yield return null;
        foreach (var frame in Release()) yield return frame;
    }

    /// <summary>Presses at one place, goes to another and lets go there.</summary>
    public IEnumerable Drag(Vec from, Func<Vec> to) => Drag(from, to, DragFrames);

    public IEnumerable Swipe(Vec from, Vec way) => Drag(from, () => from + way, Quick);

    IEnumerable Drag(Vec from, Func<Vec> to, int frames)
    {
        foreach (var frame in Press(from)) yield return frame;
        Vec goal;
        try { goal = to(); }
        catch
        {
            pointer.Release(from); // Whoever goes on after that isn't still holding something.
            throw;
        }
        foreach (var frame in MoveTo(goal, frames)) yield return frame;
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
    public IEnumerable MoveTo(Vec goal, int frames = Quick)
    {
        var from = pointer.At;
        for (int i = 1; i <= frames; i++)
        {
            pointer.Move(i == frames ? goal : Vec.Lerp(from, goal, i / (float)frames));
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
