/*
 * Runs the puzzle in which knobs turn rings of eyes that share sockets. A press starts Turn, which
 * first moves the eyes on in the data, then glides them there and at last sets their glows. Each
 * eye's Socket is the state that all else is judged by, and positions on screen only follow it.
 */
using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_404.Puzzle;

/// <summary>The ring of eyes: a knob sends the eyes around it one socket on, until every pair looks the same way.</summary>
public sealed class Manager : PuzzleFamily
{
    const float TurnSeconds = 1.5f;
    const float SettleSeconds = 0.1f;

    public List<Points> Rings = [];
    public List<RotationScript> Eyes = [];

    /// <summary>
    /// Comes to 1.1 seconds after a played solution, and 1 after a skipped one.
    /// </summary>
    protected override float EndSeconds => IsSkipped ? 1 : SettleSeconds + 1;
    /// <summary>
    /// Can hold as soon as Turn has set the sockets, before the eyes have arrived.
    /// </summary>
    protected override bool IsSolved => Eyes.TrueForAll(eye => eye.Socket == eye.winPos);

    protected override void SetUp()
    {
        foreach (var ring in Rings) ring.Knob.Pressed += () => Press(ring);
    }

    // Which eyes begin where they belong shows only after the first turn.
    protected override void SetBack()
    {
        LayOut(eye => eye.startPos);
        Eyes.ForEach(eye => eye.glowEffect.Hide());
    }

    protected override void LayOutSolved()
    {
        LayOut(eye => eye.winPos);
        Eyes.ForEach(eye => eye.CorrectPos());
    }

    void LayOut(Func<RotationScript, SceneObject> socketOf)
    {
        foreach (var eye in Eyes)
        {
            eye.Socket = socketOf(eye);
            eye.Eye.At = eye.Socket.At;
        }
    }

    void Press(Points ring)
    {
        // MayAct is asked before a turn starts, so a refused press changes no socket.
        if (MayAct()) Play(Turn(ring));
    }

    IEnumerator Turn(Points ring)
    {
        Sound(PuzzleSound.Move);
        var moved = Eyes.FindAll(eye => ring.aroundPoints.Contains(eye.Socket));
        foreach (var eye in moved)
        {
            // The last socket wraps to the first: in a ring of four, index 3 goes to (3 + 1) % 4 =
            // 0. All eyes of the ring step on together, so none lands on another.
            eye.Socket = ring.After(eye.Socket);
            eye.glowEffect.Shown = false;
        }
        ring.Knob.Object.Punch(-0.12f, 0.25f);
        // Socket already names the new place here, so it serves as the goal of the glide.
        yield return this.Together(TurnSeconds, [.. moved.Select(eye => (eye.Eye, eye.Socket.At))]);
        Eyes.ForEach(eye => eye.CorrectPos());
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        // One eye for each socket at the start is what keeps sockets singly filled, since turns
        // only pass eyes round.
        foreach (var socket in Rings.SelectMany(ring => ring.aroundPoints).Distinct())
            if (Eyes.Count(eye => eye.startPos == socket) != 1) yield return $"one eye must begin in {socket.Name}";
    }
}
