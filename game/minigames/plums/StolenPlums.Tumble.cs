/*
 * Plays out one move as a routine: Tumble turns the crate, then drops, matches and fades fruit in
 * rounds until a round finds no match. isMoving stays true meanwhile, so TakesMove refuses another
 * move. It ends in Pay if no fruit is left, or else in the walkthrough's next step.
 */
using System.Collections;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.ExtraPuzzle_2;

// What follows a move: the crate turns, fruit falls, threes go, and the rest falls again.
public sealed partial class Manager
{
    const int TurnClip = 0, LandingClip = 1, PopClip = 2;

    /// <summary>
    /// Each pattern is a fruit with two of its neighbours: four corners, then two straight lines.
    /// Fruit with code 0 passes LowestCode in the upright line alone.
    /// </summary>
    static readonly (Vec One, Vec Other, int LowestCode)[] Patterns =
    [
        (Vec.Up, Vec.Right, 1), (Vec.Down, Vec.Left, 1), (Vec.Down, Vec.Right, 1), (Vec.Up, Vec.Left, 1),
        (Vec.Left, Vec.Right, 1), (Vec.Up, Vec.Down, 0),
    ];

    public required AudioManager audioManager;

    /// <summary>A clip for each link of a chain, each higher than the last.</summary>
    public required SoundSource Notes;
    public required List<rayPoint> allRayPoints;
    public float duration = 0.5f, fallSpeed = 11, fadeOutDuration = 0.3f;

    public bool isMoving { get; private set; }

    /// <summary>
    /// Worked out afresh at each use, so hidden fruit drops out; empty without a level.
    /// </summary>
    IEnumerable<Colors> Fruits => Level?.Pieces.Where(piece => !piece.isBlock && piece.Object.Shown) ?? [];

    IEnumerator Tumble(string move)
    {
        isMoving = true;
        audioManager.StartPlayingAudio(TurnClip);
        var turning = move switch
        {
            Flip => board.flipTheBoard(duration),
            TurnLeft => board.RotateByAngle(90, duration),
            _ => board.RotateByAngle(-90, duration),
        };
        yield return Wait.For(turning);
        for (int link = 0; ; link++)
        {
            triggerFall();
            yield return Wait.Until(AllRest);
            if (startMatches() is not { Count: > 0 } matchedColors) break;
            // With three clips, the fourth round (link 3) repeats clip 2, the last.
            Notes.PlayOneShot(Math.Min(link, Notes.Clips.Count - 1));
            foreach (var fruit in matchedColors) fruit.fadeOutEffect(fadeOutDuration);
            yield return Wait.Until(AllRest);
            audioManager.StartPlayingAudio(PopClip);
        }
        isMoving = false;
        if (Fruits.Any()) walkThrough.ShowNext();
        else StartRoutine(Pay());
    }

    bool AllRest() => !Level!.Pieces.Exists(piece => piece.isMoving);

    void triggerFall()
    {
        // ToList ends all the ray casts before the first piece starts to fall, so no probe reads a
        // column that is already changing.
        foreach (var (piece, slot) in allRayPoints.SelectMany(probe => probe.getData()).ToList())
            piece.startFall(slot, fallSpeed, () => audioManager.StartPlayingAudio(LandingClip));
    }

    /// <summary>
    /// A missing neighbour is null and fails the comparison. In a level row of four alike both
    /// middle ones match, and Distinct keeps the shared pieces from fading twice.
    /// </summary>
    List<Colors> startMatches() =>
    [
        .. (from fruit in Fruits
            from pattern in Patterns
            where fruit.ColorCode >= pattern.LowestCode
            let three = new[] { fruit, fruit.getData(pattern.One), fruit.getData(pattern.Other) }
            where three.All(piece => piece?.ColorCode == fruit.ColorCode)
            from piece in three
            select piece).Distinct(),
    ];
}
