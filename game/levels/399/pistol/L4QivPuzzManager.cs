/*
 * Plays the sliding boards of the pistol one after another, with the positions of the pieces as
 * the only record of a board. A swipe goes through Swiped to Shift, which asks LineShift for the
 * new places, moves the line and then judges it. When the slot reaches the gun, the result is the
 * next board, the end of the puzzle or a return to the first board. IsSolved reads only fired,
 * which Shift sets.
 */
using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_399;

/// <summary>The lock of the signal pistol: rows and columns go round, until the cartridge is pushed into the barrel by ticked lamps alone.</summary>
public sealed class L4QivPuzzManager : PuzzleFamily
{
    readonly Dictionary<SceneObject, Vec> starts = [];
    bool fired;

    public List<PistolStage> stages = [];
    public float moveDuration = 0.25f;

    /// <summary>On a slip of its own that fades by itself, since the level's remarks lie under the puzzle.</summary>
    public required LocalizeText Note;

    // By their keys: what is said to a tap, to a row that lacks only the last push, and to a cartridge that comes too early.
    public string TapText = "", PushText = "", MisfireText = "";

    /// <summary>Counted from 1.</summary>
    public int stageCount { get; private set; } = 1;

    PistolStage Present => stages[stageCount - 1];
    SceneObject Slip => Note.Object.Parent!;

    protected override float EndSeconds => 0;
    protected override bool IsSolved => fired;

    protected override void SetUp()
    {
        foreach (var piece in stages.SelectMany(stage => stage.Pieces))
        {
            starts[piece] = piece.At;
            Grip.Of(piece, Take, hold: null, e => Swiped(piece, Swipe.DirectionOf(e.At - e.PressedAt, SwipeReading.ByLongerSide)));
        }
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Slip.Hide();
    }

    protected override void SetBack()
    {
        fired = false;
        foreach (var (piece, start) in starts) piece.At = start;
        Enter(1);
    }

    protected override void LayOutSolved()
    {
        // Brings the pieces to their starting places, from which the row is read below. It also
        // enters board 1, so the last board must be entered after it.
        SetBack();
        Enter(stages.Count);
        var row = Present.Pieces.Select(piece => piece.At).Where(place => place.Y == Present.gun.At.Y).OrderByDescending(place => place.X).ToList();
        // Ticked lamps take the row from the right and the slot comes next: with 3 lamps it gets
        // the fourth place, then moves onto the gun.
        foreach (var (piece, place) in Present.greenPieces.Append(Present.gunSlot).Zip(row).ToList())
        {
            // The piece already there takes the place that is given up, so no two share one.
            var there = Present.Pieces.First(other => other.At == place);
            there.At = piece.At;
            piece.At = place;
        }
        Present.gunSlot.At = Present.gun.At;
    }

    void Enter(int stage)
    {
        stageCount = stage;
        foreach (var other in stages) other.Board.Shown = other == Present;
    }

    bool Take(PointerEvent e)
    {
        if (!IsPaused) Sound(PuzzleSound.Press);
        return MayAct();
    }

    void Swiped(SceneObject piece, SwipeDirection way)
    {
        // Asked again, since play may have stopped between press and release.
        if (!CanPlay) return;
        if (way != SwipeDirection.None) Play(Shift(piece, way));
        else Say(TapText);
    }

    IEnumerator Shift(SceneObject swiped, SwipeDirection way)
    {
        // The gun is no piece, but LineShift must see its place to keep it out of the ring.
        var places = Present.Pieces.Select(piece => piece.At).Append(Present.gun.At);
        var moves = LineShift.Of([.. places], swiped.At, way, Present.gun.At, Present.gunSlot.At);
        // The array fixes who goes where before the tween changes the positions.
        var line = Present.Pieces.Where(piece => moves.ContainsKey(piece.At)).Select(piece => (Piece: piece, To: moves[piece.At])).ToArray();
        Slip.Hide();
        Sound(PuzzleSound.Move);
        yield return this.Together(moveDuration, line);
        // Sets the exact places, because later shifts and the barrel row compare positions for
        // equality.
        foreach (var (piece, to) in line) piece.At = to;
        if (Present.LacksOnlyThePush) Say(PushText);
        if (Present.gunSlot.At != Present.gun.At) yield break;

        // The count must match exactly: if 3 are asked for, a line with 2 ticked lamps and a plain
        // one misfires.
        bool loaded = line.Count(move => Present.greenPieces.Contains(move.Piece)) == Present.stageWinCount;
        fired = loaded && stageCount == stages.Count;
        if (fired) yield break;
        if (loaded)
        {
            Sound(PuzzleSound.Solved);
            Enter(stageCount + 1);
        }
        else
        {
            // Must come before SetBack, which returns to board 1 and so changes what Present
            // means.
            Refuse(Present.gun);
            Say(MisfireText);
            SetBack();
        }
    }

    void Say(string text)
    {
        Slip.Hide();
        Note.LocalizationKey = text;
        Slip.Show();
    }
}
