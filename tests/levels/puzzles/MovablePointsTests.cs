/*
 * Swipes pieces over two small boards, a sign lock and a machine with weights, and checks where
 * they land, what is saved and what the host reports. SignLock and Machine each make a host and a
 * board, and SetUp lays out the shared places and pieces for both. The hosts note "opened" in the
 * run, which Tell gives back, so a test can see that a win is reported once and not too early.
 */
using Zeza.Engine;
using Zeza.Tools;
using Zeza_Common;
using Zeza_Common.Zeza_Level_396.Puzzle1;
using Zeza_Common.Zeza_Level_396.Solving1;

namespace Zeza.Tests;

/// <summary>Boards of two by two places, on which pieces are swiped: 0 1 above 2 3.</summary>
public sealed class MovablePointsTests : IDisposable
{
    readonly ActivityRun run = new();
    readonly SceneObject view;

    public MovablePointsTests() => view = run.Thing("view", shown: false);

    public void Dispose() => run.Dispose();

    /// <summary>A lock of two signs, which belong on the places 3 and 1.</summary>
    (SL_L1_Solving1_Manager Lock, SolvingManager Host) SignLock()
    {
        var host = run.Put<SolvingManager>(host =>
        {
            (host.SolvingUniqueID, host.BaseLevelManager, host.SolvingButtonPanel) = (1, run.Hub, run.Thing("buttons"));
            run.Note("opened", host.OnSolvingCompleted);
        });
        var signs = new SL_L1_Solving1_Manager { SolvingManager = host, GreenLight = run.Thing("green", shown: false), RedLight = run.Thing("red") };
        SetUp(signs, new SL_L1_Solving1_PieceScript { OriginalPlace = 0, WinIndex = 3 }, new SL_L1_Solving1_PieceScript { OriginalPlace = 1, WinIndex = 1 });
        return (signs, host);
    }

    /// <summary>Two weights in the upper row, which must hold one; the left column must hold both.</summary>
    (L1_P1_Manager Machine, PuzzleManager Host) Machine()
    {
        // The view is this host's PuzzleGameObject, so closing and opening the puzzle goes through
        // the host and reaches the board.
        var host = run.Put<PuzzleManager>(host =>
        {
            (host.PuzzleUniqueID, host.BaseLevelManager, host.PuzzleGameObject) = (1, run.Hub, view);
            run.Note("opened", host.OnPuzzleCompleted);
        });
        // The first row looks right from the left of the upper places and wants one weight; the
        // second looks down from above the left column and wants two.
        var machine = new L1_P1_Manager { PuzzleManager = host, RayScrtipt = [Row(1, true, -200, 100), Row(2, false, -100, 200)] };
        SetUp(machine, new L1_P1_Piece { OriginalPlace = 0 }, new L1_P1_Piece { OriginalPlace = 1 });
        return (machine, host);
    }

    L1_P1_Raycast Row(int value, bool isRight, float x, float y)
    {
        var row = new L1_P1_Raycast { Value = value, isRight = isRight, GreenLight = run.Thing("green"), RedLight = run.Thing("red") };
        Below(view, x, y).Add(row);
        return row;
    }

    void SetUp(MovablePointsPuzzle board, params MovablePiece[] pieces)
    {
        // The ways must agree with the positions below: place 0 has 1 to its right and 2 beneath
        // it, and each way is entered from both ends.
        board.Points = [new() { right = [1], down = [2] }, new() { left = [0], down = [3] }, new() { right = [3], up = [0] }, new() { left = [2], up = [1] }];
        board.PointsObj = [Below(view, -100, 100), Below(view, 100, 100), Below(view, -100, -100), Below(view, 100, -100)];
        foreach (var piece in pieces)
        {
            var token = Below(view, board.PointsObj[piece.OriginalPlace].At.X, board.PointsObj[piece.OriginalPlace].At.Y);
            token.Size = new Vec(80, 80);
            token.Add<Picture>();
            token.Add(piece);
            // One picture of the solution for each piece, hidden until the lock is skipped.
            board.WinPieces.Add(Below(view));
            board.WinPieces[^1].Hide();
        }
        board.PieceScript = [.. pieces];
        // The view is still hidden when the board joins it and is shown only now, when places,
        // pieces and pictures are all set.
        view.Add(board);
        view.Show();
        run.Play(0.1f);
    }

    static SceneObject Below(SceneObject parent, float x = 0, float y = 0) => new(parent.Scene, "", parent) { At = new Vec(x, y) };

    static string Places(MovablePointsPuzzle board) => string.Join(' ', board.PieceScript.Select(piece => piece.CurrentPlace));

    /// <summary>Swipes a piece and waits until it has come to rest, or for a moment only.</summary>
    void Swipe(MovablePointsPuzzle board, int piece, float x, float y, float wait = 0.6f)
    {
        var from = board.PieceScript[piece].Object.CanvasAt;
        new Headless(run.Stage).Drag(from, () => from + new Vec(x, y));
        run.Play(wait);
    }

    /// <summary>
    /// Down is negative, so -60 takes piece 0 from place 0 to 2. A slanted swipe goes by its longer
    /// part: -20 and -60 lead piece 1 down to 3. A tap on piece 0 has only the way down, as place 1
    /// is taken.
    /// </summary>
    [Theory]
    [InlineData(0, 0, -60, "2 1")]
    [InlineData(1, -20, -60, "0 3")]
    [InlineData(0, 60, 10, "0 1")] // taken
    [InlineData(0, -60, 0, "0 1")] // no place there
    [InlineData(0, 0, 0, "2 1")] // a tap, and only one way is free
    public void A_swipe_moves_a_piece_to_the_next_free_place(int piece, float x, float y, string places)
    {
        var (signs, _) = SignLock();
        Swipe(signs, piece, x, y);
        Assert.Equal(places, Places(signs));
        foreach (var sign in signs.PieceScript) Assert.Equal(0, Vec.Distance(signs.PointsObj[sign.CurrentPlace].At, sign.Object.At), 0.01f);
    }

    [Theory]
    [InlineData(0, -60, true)]
    [InlineData(60, 0, false)] // taken
    [InlineData(-60, 0, false)] // no place there
    public void Only_a_swipe_that_moves_a_piece_is_heard(float x, float y, bool heard)
    {
        var (signs, _) = SignLock();
        Assert.Equal(heard, run.Stage.Hears(() => Swipe(signs, 0, x, y, wait: 0)));
    }

    /// <summary>
    /// The swipe to the left finds no place, and it must not be taken for a tap, which would send
    /// the piece down to 2.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "2 1")]
    [InlineData(-60, 0, "0 1")] // no place there, and no tap either
    public void A_tap_can_stand_for_a_swipe(float x, float y, string places)
    {
        var (signs, _) = SignLock();
        signs.TapDirection = SwipeDirection.Down;
        Swipe(signs, 0, x, y);
        Assert.Equal(places, Places(signs));
    }

    /// <summary>
    /// Piece 0 goes down to 2 and right to 3, while piece 1 is on its place from the start. The key
    /// is saved at once, before the view is hidden, and the report still comes just once.
    /// </summary>
    [Fact]
    public void Signs_in_their_places_open_the_lock_once()
    {
        var (signs, host) = SignLock();
        Swipe(signs, 0, 0, -60);
        host.ShowSolvingPaidHint(); // in a level without pictures that help
        Swipe(signs, 0, 60, 0);
        Assert.Equal(["BG1_SolvingComplete"], ActivityRun.Keys);
        Assert.True(signs is { IsWin: true, GreenLight.Shown: true, RedLight.Shown: false });
        view.Hide(); // as a view that closes
        run.Play(3);
        Assert.Equal("opened", run.Tell());
        Assert.Equal("3 1", Places(signs));
    }

    /// <summary>
    /// With no wait after the swipe the piece is still moving when the lock is skipped; that move
    /// must not lead to a second report or key.
    /// </summary>
    [Fact]
    public void A_sign_lock_can_be_skipped_in_mid_move()
    {
        var (signs, host) = SignLock();
        Swipe(signs, 0, 0, -60, wait: 0);
        Assert.True(signs.IsMoving);
        host.SolvingSkip();
        Assert.All(signs.WinPieces, piece => Assert.True(piece.Shown));
        Assert.All(signs.PieceScript, piece => Assert.False(piece.Object.Shown));
        run.Play(3);
        Assert.Equal("opened", run.Tell());
        Assert.Equal(["BG1_SolvingComplete"], ActivityRun.Keys);
    }

    /// <summary>
    /// Piece 1 goes down to 3 and is then on its way to 2, where the left column would hold both
    /// weights. The interruption must undo both moves and report nothing, and the same two swipes,
    /// played to their end, then win.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_board_that_is_set_back_or_closed_in_mid_move_begins_anew(bool closed)
    {
        var (machine, host) = Machine();
        Swipe(machine, 1, 0, -60);
        Swipe(machine, 1, -60, 0, wait: 0); // would win
        if (closed)
        {
            host.PuzzleClose(false);
            run.Play(1);
            host.PuzzleOpen();
        }
        else host.PuzzleReset();
        run.Play(2);
        Assert.Equal("0 1", Places(machine));
        Assert.Equal("", run.Tell());

        Swipe(machine, 1, 0, -60);
        Swipe(machine, 1, -60, 0);
        run.Play(1);
        Assert.Equal("opened", run.Tell());
        Assert.Equal(["BG2_PuzzleComplete"], ActivityRun.Keys);
    }

    /// <summary>
    /// At first the upper row holds two weights instead of one and the left column one instead of
    /// two. When piece 1 goes down to 3 the row is right and lights up; when it comes back the
    /// light goes out. Skipping must light both.
    /// </summary>
    [Fact]
    public void Each_row_of_the_machine_lights_up_while_it_holds_its_number()
    {
        var (machine, host) = Machine();
        Assert.Equal([false, false], machine.RayScrtipt.Select(row => row.GreenLight.Shown));
        Swipe(machine, 1, 0, -60);
        Assert.Equal([true, false], machine.RayScrtipt.Select(row => row.GreenLight.Shown));
        Swipe(machine, 1, 0, 60);
        Assert.Equal([false, false], machine.RayScrtipt.Select(row => row.GreenLight.Shown));
        host.PuzzleSkip();
        Assert.Equal([true, true], machine.RayScrtipt.Select(row => row.GreenLight.Shown));
        run.Play(1);
        Assert.Equal("opened", run.Tell());
    }
}
