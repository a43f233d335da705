using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Which slots are neighbours.</summary>
public enum SwapLayout { Row, Ring, Grid, AnyTwo }

/// <summary>Which taps on the pieces are heard.</summary>
public enum TapsHeard
{
    ThatCount,

    /// <summary>Also while pieces move, and while the puzzle is locked or solved.</summary>
    All,

    /// <summary>All that reach the pieces: none while the level is covered.</summary>
    AllUncovered,

    /// <summary>Those that count, but for another tap on the chosen piece.</summary>
    ThatChoose,
}

/// <summary>Pieces on slots: the player taps one and then a neighbour, or drags it there, and the two change places.</summary>
public class TwoClickSwap : PuzzleFamily
{
    readonly List<Grip> grips = [];
    Vec[] slots = [];

    public List<SwapPiece> Pieces = [];
    public SwapLayout Layout;

    /// <summary>How many slots lie side by side in a grid.</summary>
    public int Columns = 3;

    /// <summary>Each piece keeps its own height, as books on a shelf do.</summary>
    public bool onlyMoveX;

    /// <summary>A second tap on the chosen piece lets it go; otherwise it stays chosen.</summary>
    public bool TapAgainCancels;

    public TapsHeard TapsHeard;

    /// <summary>The key of what is said when the second piece is no neighbour of the first.</summary>
    public string TooFarText = "";

    /// <summary>How long the solved board can be looked at.</summary>
    public float SolvedSeconds = 1;

    public float moveDuration = 0.5f;
    public float SelectedScale = 1.08f;

    public SwapPiece? Selected { get; private set; }

    /// <summary>Lets chosen pieces grow, and knows how large each is at rest.</summary>
    protected Spotlight Spotlight { get; } = new();

    protected override bool BeginsAnew => true;
    protected override float EndSeconds => SolvedSeconds;

    /// <summary>How long two pieces stand still before they change places, and again after that, in seconds.</summary>
    protected virtual (float Before, float After) Rests => (0, 0);

    /// <summary>Who skips it sees the pieces go where they belong.</summary>
    protected virtual bool GlidesWhenSkipped => false;

    protected override bool IsSolved => Solves(piece => piece.Slot);

    bool Solves(Func<SwapPiece, int> slotOf) => Pieces.TrueForAll(piece => !piece.Counts || slotOf(piece) == GoalOf(piece));
    int StartOf(SwapPiece piece) => piece.ResetIndex < 0 ? Pieces.IndexOf(piece) : piece.ResetIndex;
    int GoalOf(SwapPiece piece) => piece.Winindex < 0 ? Pieces.IndexOf(piece) : piece.Winindex;

    protected virtual bool AreNeighbours(int one, int other) => (Layout, Apart: Math.Abs(one - other)) switch
    {
        (SwapLayout.Row, var apart) => apart == 1,
        (SwapLayout.Ring, var apart) => apart == 1 || apart == Pieces.Count - 1,
        (SwapLayout.Grid, var apart) => apart == Columns || apart == 1 && one / Columns == other / Columns,
        _ => true,
    };

    /// <summary>Where the slot lies that a piece brings along.</summary>
    protected virtual Vec SlotOf(SwapPiece piece) => piece.button.Object.At;

    /// <summary>Whether a piece stands on its slot. One that comes later only answers taps.</summary>
    protected virtual bool IsOnBoard(SwapPiece piece) => true;

    /// <summary>Whether a piece can be chosen now.</summary>
    protected virtual bool CanBeChosen(SwapPiece piece) => true;

    /// <summary>A piece is chosen, as the first or to change places with that.</summary>
    protected virtual void Chosen(SwapPiece piece) { }

    /// <summary>Two pieces begin to change places.</summary>
    protected virtual void Swapping() { }

    /// <summary>Two pieces have changed places, and the puzzle is about to be judged.</summary>
    protected virtual void Swapped(SwapPiece first, SwapPiece second) { }

    protected override void SetUp()
    {
        slots = [.. Pieces.Select(SlotOf)];
        foreach (var piece in Pieces)
        {
            Spotlight.Resize(piece.button.Object, 1, 0); // Measures it, before anything else can lift it.
            Bind(piece.button, () => Tap(piece));
        }
        grips.AddRange(Pieces.Where(IsOnBoard).Select(GripOf));
        if (CoversLevel && TapsHeard == TapsHeard.All) BaseLevelManager.FullScreenCanvasObject.Alive()?.Add(new PressListener { Pressed = HearThrough });
    }

    protected override void SetBack() => LayOut(Pieces.ConvertAll(StartOf));

    // Those that don't count take the slots that are left.
    protected override void LayOutSolved()
    {
        var left = new Queue<int>(Enumerable.Range(0, Pieces.Count).Except(Pieces.Where(piece => piece.Counts).Select(GoalOf)));
        Vec[] from = [.. Pieces.Select(piece => piece.button.Object.At)];
        LayOut(Pieces.ConvertAll(piece => piece.Counts ? GoalOf(piece) : left.Dequeue()));
        if (!IsSkipped || !GlidesWhenSkipped) return;
        foreach (var (piece, start) in Pieces.Zip(from)) piece.button.Object.GlideFrom(start, moveDuration);
    }

    // One may be in the player's hand.
    protected override void OnDisabled()
    {
        base.OnDisabled();
        PutOnSlots();
    }

    /// <summary>Puts every piece where it belongs now, also out of the player's hand.</summary>
    protected internal void PutOnSlots()
    {
        foreach (var piece in Pieces.Where(IsOnBoard)) piece.button.Object.At = RestOf(piece);
    }

    void LayOut(List<int> places)
    {
        grips.ForEach(grip => grip.Drop());
        Select(null);
        foreach (var (piece, slot) in Pieces.Zip(places)) piece.Slot = slot;
        PutOnSlots();
    }

    Vec RestOf(SwapPiece piece) => onlyMoveX ? new Vec(slots[piece.Slot].X, slots[Pieces.IndexOf(piece)].Y) : slots[piece.Slot];

    protected void Select(SwapPiece? piece)
    {
        Selected = piece;
        if (piece is null) Spotlight.Off();
        else Spotlight.On(piece.button.Object, SelectedScale);
    }

    void Tap(SwapPiece piece)
    {
        bool counts = MayAct();
        if (TapsHeard is TapsHeard.All or TapsHeard.AllUncovered || counts && (TapsHeard == TapsHeard.ThatCount || piece != Selected)) Sound(PuzzleSound.Press);
        if (!counts || !CanBeChosen(piece)) return;
        if (Selected is not { } first || first == piece)
        {
            bool isNew = Selected is null;
            Select(Selected is not null && TapAgainCancels ? null : piece);
            if (isNew) Chosen(piece);
        }
        else if (AreNeighbours(first.Slot, piece.Slot)) Play(Swap(first, piece));
        else
        {
            Select(null);
            Refuse(piece.button.Object);
            BaseLevelManager.ShowAlphaText(TooFarText);
        }
    }

    void HearThrough(Vec world)
    {
        if (IsMoving && Pieces.Exists(piece => piece.button.Object.Holds(world))) Sound(PuzzleSound.Press);
    }

    // A drag is two taps: on the piece, and on the one whose slot it is let go over. If it was never over another slot, a tap has slipped.
    Grip GripOf(SwapPiece piece)
    {
        var thing = piece.button.Object;
        var grasp = Vec.Zero;
        bool isHeld = false, hasLeft = false;
        SwapPiece? chosenBefore = null;
        return Grip.Of(thing, Take, Follow, Release);

        Vec PlaceOf(PointerEvent e) => thing.Parent!.FromWorld(e.World);
        SwapPiece Below() => Pieces.Where(IsOnBoard).MinBy(other => Vec.Distance(slots[other.Slot], thing.At))!;

        // A quick player takes the next piece while the last ones still settle.
        bool Take(PointerEvent e)
        {
            grasp = RestOf(piece) - PlaceOf(e);
            isHeld = hasLeft = false;
            return CanBeChosen(piece) && (CanPlay || IsBusy);
        }

        void Follow(PointerEvent e)
        {
            if (e.Dragged is null || !CanPlay) return;
            if (!isHeld) (isHeld, chosenBefore) = (true, Selected);
            if (Selected != piece) Select(piece);
            thing.At = PlaceOf(e) + grasp;
            hasLeft |= Below() != piece;
        }

        void Release(PointerEvent e)
        {
            if (e.Dragged is null) return;
            Follow(e);
            if (isHeld && !hasLeft) Select(chosenBefore);
            Tap(Below());
            if (!IsMoving) thing.At = RestOf(piece);
        }
    }

    IEnumerator Swap(SwapPiece first, SwapPiece second)
    {
        Chosen(second);
        if (Rests.Before > 0) yield return Wait.Seconds(Rests.Before);
        Sound(PuzzleSound.Move);
        (first.Slot, second.Slot) = (second.Slot, first.Slot);
        Swapping();
        yield return this.Together(moveDuration, (first.button.Object, RestOf(first)), (second.button.Object, RestOf(second)));
        if (Rests.After > 0) yield return Wait.Seconds(Rests.After);
        Select(null);
        Swapped(first, second);
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        bool Fit(IEnumerable<int> places) => places.All(slot => slot < Pieces.Count) && places.Distinct().Count() == places.Count();
        if (!Fit(Pieces.Select(StartOf))) yield return "each piece needs a slot of its own to start on";
        if (!Fit(Pieces.Where(piece => piece.Counts).Select(GoalOf))) yield return "each piece needs a slot of its own to win on";
        if (Solves(StartOf)) yield return "it is solved from the start";
        if (Pieces.DistinctBy(piece => piece.button.Object.Parent).Count() > 1) yield return "the pieces must lie in the same object";
    }
}
