/*
 * Runs the lock from swipes and the wheel's button to its solved state. SetUp ties each wedge to
 * Push, the visor to Slide and the button to MoveForward. Where things stand is kept as an index,
 * currentPlace, on the wedges and the visor, and as Steps on the wheel; the pictures are moved to
 * match. Each move changes its index first and then plays the motion, so the rules read the new
 * state at once.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_414;

/// <summary>The turning lock: four wedges, of which the wheel lets one go at a time, behind a visor that hides two.</summary>
public sealed class TriangleManager : PuzzleFamily
{
    const float WedgeSeconds = 1, SlideSeconds = 0.5f;
    /// <summary>
    /// Indexes into a wedge's own list of places, so that list needs at least these two.
    /// </summary>
    const int Start = 0, Goal = 1;

    readonly Spotlight spotlight = new();
    readonly List<Grip> grips = [];

    public required List<TriangleMove> triangleMoves;
    public required TriangleRotae triangleRotaes;
    public required SlidesMove slidesMove;

    protected override bool BeginsAnew => true;
    protected override bool CoversLevel => true;
    protected override bool StaysWhenSkipped => true;
    protected override float EndSeconds => 0;
    protected override bool IsSolved => triangleMoves.TrueForAll(wedge => wedge.currentPlace == Goal);

    protected override void SetUp()
    {
        foreach (var wedge in triangleMoves) TakeSwipes(wedge.Object, direction => Push(wedge, direction));
        TakeSwipes(slidesMove.Object, Slide);
        Bind(triangleRotaes.Turn, MoveForward);
    }

    /// <summary>
    /// The way is measured from where the press began, not from the last event. The bool that move
    /// returns isn't used here.
    /// </summary>
    void TakeSwipes(SceneObject thing, Func<SwipeDirection, bool> move) => grips.Add(Grip.Of(thing,
        _ =>
        {
            if (!MayAct()) return false;
            spotlight.Glow(thing);
            return true;
        },
        e =>
        {
            if (CanPlay && e.Dragged is not null) move(Swipe.DirectionOf(e.At - e.PressedAt));
        },
        _ => spotlight.Off()));

    // The wheel comes last: only one wedge may be free.
    protected override void SetBack()
    {
        // Held grips are dropped before anything is put back, so that no drag goes on across the
        // reset.
        LetGo();
        Cover(0);
        foreach (var wedge in triangleMoves) Put(wedge, Start);
        // Steps is set before Places is read, the same order as in MoveForward.
        triangleRotaes.Steps = 0;
        foreach (var (thing, at) in triangleRotaes.Places) thing.At = at;
    }

    protected override void LayOutSolved()
    {
        LetGo();
        foreach (var wedge in triangleMoves) Put(wedge, Goal);
        slidesMove.Object.Hide();
        // With the visor gone neither half is covered, so both are shown.
        slidesMove.StagesSlide.ForEach(half => half.Show());
    }

    void LetGo()
    {
        grips.ForEach(grip => grip.Drop());
        spotlight.Off();
    }

    /// <summary>
    /// The assignment inside the brackets sets the index and picks the place with it, so the two
    /// can't differ.
    /// </summary>
    static void Put(TriangleMove wedge, int place) => wedge.Object.At = wedge.place[wedge.currentPlace = place].At;

    void Cover(int place)
    {
        slidesMove.Object.At = slidesMove.place[slidesMove.currentPlace = place].At;
        ShowHalves();
    }

    void ShowHalves() => slidesMove.StagesSlide.ShowOnly(slidesMove.currentPlace);

    /// <summary>Moves a wedge along its track, if the wheel lets it.</summary>
    public bool Push(TriangleMove wedge, SwipeDirection direction)
    {
        if (direction is not (SwipeDirection.Left or SwipeDirection.Right)) return false;
        if (wedge != triangleRotaes.Free)
        {
            // Dropping the grip ends the swipe, so one drag is refused only once.
            LetGo();
            Refuse(wedge.Object);
            return false;
        }
        // Where the track has no place that way, nothing moves and no sound is played.
        if (wedge.elments[wedge.currentPlace].Towards(direction) is not [var next, ..]) return false;
        Sound(PuzzleSound.Press);
        wedge.currentPlace = next;
        Play(wedge.Object.MoveLocalTo(wedge.place[next].At, WedgeSeconds));
        return true;
    }

    /// <summary>Turns the wheel by one step.</summary>
    public void MoveForward()
    {
        if (!MayAct()) return;
        Sound(PuzzleSound.Move);
        triangleRotaes.Steps++;
        Play(this.Together(triangleRotaes.moveDuration, triangleRotaes.Places));
    }

    /// <summary>Pushes the visor over the other half.</summary>
    public bool Slide(SwipeDirection direction)
    {
        // Left and right keep the current place, and so does a swipe towards where the visor
        // already is: at 1, Up gives 1 again and the method returns false.
        int next = direction switch { SwipeDirection.Up => 1, SwipeDirection.Down => 0, _ => slidesMove.currentPlace };
        if (next == slidesMove.currentPlace) return false;
        Sound(PuzzleSound.Move);
        slidesMove.currentPlace = next;
        // Both halves show while the visor is between them; ShowHalves then leaves only the one
        // for the new currentPlace.
        slidesMove.StagesSlide.ForEach(half => half.Show());
        Play(slidesMove.Object.MoveLocalTo(slidesMove.place[next].At, SlideSeconds).Then(ShowHalves));
        return true;
    }
}
