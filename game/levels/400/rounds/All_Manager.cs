using System.Collections;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Common.Zeza_Level_QZ_05;

/// <summary>"The Evening Round": the figure steps to the middle of one board after the other, and must meet no patrol.</summary>
public sealed class All_Manager : PuzzleFamily
{
    const float MoveSeconds = 0.5f, PauseSeconds = 0.5f;

    /// <summary>Where each of the buttons leads: inwards, outwards, clockwise and back.</summary>
    public static readonly IReadOnlyList<(int Around, int Outwards)> Ways = [(0, -1), (0, 1), (1, 0), (-1, 0)];

    int stage, moves;

    public List<Manager> managers = [];
    public List<Button> buttons = [];

    /// <summary>Lie on the points that the buttons lead to, and do the same.</summary>
    [AsLongAs(nameof(buttons))]
    public List<Button> Neighbours = [];

    /// <summary>Carries the buttons, and stands where the figure does.</summary>
    public required SceneObject Compass;

    public RingPlace Place { get; private set; }
    public Manager Board => managers[stage];

    protected override bool IsSolved => Board == managers[^1] && Place.IsMiddle;

    protected override void SetUp()
    {
        foreach (var (button, way) in buttons.Zip(Ways).Concat(Neighbours.Zip(Ways))) Bind(button, () => OnClickDown(way));
    }

    protected override void SetBack() => Begin(0);

    protected override void LayOutSolved()
    {
        Begin(managers.Count - 1);
        Place = new(0, -1);
        Board.Pose(Place, Place, 0, 1);
        foreach (var patrol in Board.arrows1) patrol.Piece.Hide();
        Compass.Hide();
    }

    void Begin(int board)
    {
        (stage, moves) = (board, 0);
        foreach (var other in managers) other.Object.Shown = other == Board;
        Place = RingPlace.Of(Board.Start);
        Board.Pose(Place, Place, 0, 0);
        OfferWays(begins: true);
    }

    // At the start a wall still has its button: whoever walks against it lets the patrols pass.
    void OfferWays(bool begins)
    {
        (Compass.At, Compass.Turn, Compass.Shown) = (Board.player.At, Board.player.At.Angle - Vec.Up.Angle, true);
        foreach (var (button, neighbour, way) in buttons.Zip(Neighbours, Ways))
        {
            var aim = Place.Moved(way.Around, way.Outwards);
            bool isOffered = begins ? way.Outwards <= 0 : Board.IsOpen(aim);
            button.Object.Shown = neighbour.Object.Shown = isOffered;
            if (isOffered) neighbour.Object.At = (Board.PointOf(aim) - Compass.At).Turned(-Compass.Turn);
        }
    }

    void OnClickDown((int Around, int Outwards) way)
    {
        if (!MayAct()) return;
        var aim = Place.Moved(way.Around, way.Outwards);
        Play(Move(Place, Board.IsOpen(aim) ? aim : Place));
    }

    IEnumerator Move(RingPlace from, RingPlace to)
    {
        Sound(PuzzleSound.Move);
        Compass.Hide();
        var (caught, crossed) = (Board.Meets(from, to, moves), Board.Crosses(from, to, moves));
        float reach = caught ? 0.6f : 1;
        yield return this.Tween(MoveSeconds, () => share => Board.Pose(from, to, moves, share * reach)).With(Ease.InOutSine);
        (Place, moves) = (to, moves + 1);
        if (caught)
        {
            Sound(PuzzleSound.Wrong);
            if (!crossed) yield return Board.player.Punch(0.3f, PauseSeconds);
            Begin(stage);
        }
        else if (!to.IsMiddle) OfferWays(begins: false);
        else if (!IsSolved)
        {
            Sound(PuzzleSound.Solved);
            Begin(stage + 1);
        }
    }
}
