using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>The level "Nobody's Car" after its opening, and a player who has only the pointer.</summary>
public abstract class NobodysCar() : RealLevel(402, settling: 0.5f)
{
    protected const int Yard = 0, Workshop = 1, Platform = 2, Inn = 3;

    /// <summary>Opens the level as it was left in a place, with these keys in its record.</summary>
    protected void Resume(int place, params string[] keys) => ComeBack(place, keys.Append("taskshowfun"));

    /// <summary>A drag that is over after three frames.</summary>
    protected void Flick(Vec from, Vec to)
    {
        var pointer = run.Stage.Pointer;
        foreach (var act in new Action[] { () => pointer.Press(from), () => pointer.Move(to), () => pointer.Release(to) })
        {
            act();
            run.Stage.Frame();
        }
    }
}
