using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_401;

/// <summary>The piano: each right note of the tune lights a lamp, a wrong one puts them all out.</summary>
public sealed class PianoSolving : OrderedClick
{
    const float NoteSeconds = 0.3f;

    // Higher keys have no note.
    const int HighestWithNote = 9;

    /// <summary>The number of the first key that can be played; the piano's lowest is 0.</summary>
    public int FirstKey;

    /// <summary>What the keys sound like, from the lowest of the piano up; with more keys than notes they begin again.</summary>
    public List<Clip> Notes = [];

    /// <summary>Shows that a key is down.</summary>
    [AsLongAs(nameof(buttons))]
    public List<SceneObject> GlowKeys = [];

    protected override int CountsFrom => FirstKey;
    protected override float EndSeconds => IsSkipped ? 0.5f : 0.2f;

    protected override void Pressed(int number)
    {
        if (number <= HighestWithNote) Sound(PuzzleSound.Press, Notes[number % Notes.Count]);
        Play(HoldDown(GlowKeys[number - FirstKey]));
    }

    // The last note wins as it is struck, not when its key comes up again.
    protected override void Advanced(int number) => CheckWin();

    // The notes are all that should be heard of a right try; the piano itself answers the whole tune.
    protected override void Sound(PuzzleSound moment)
    {
        if (moment == PuzzleSound.Wrong) base.Sound(moment);
    }

    static IEnumerator HoldDown(SceneObject glow)
    {
        glow.Show();
        yield return Wait.Seconds(NoteSeconds);
        glow.Hide();
    }
}
