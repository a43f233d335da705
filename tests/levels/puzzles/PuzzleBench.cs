/*
 * The common ground of the puzzle tests: a run with a hidden view, makers for pieces, buttons and
 * lamps, and a pointer that taps and drags. A test first makes its pieces in the view, then hands
 * the puzzle to Open, which adds a host, checks the setup and shows the view. After that it plays
 * with Tap, Hold, Release or Drag, and asks Ends whether the win was told.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>A view with a puzzle in it, and a player who has only the pointer.</summary>
public abstract class PuzzleBench : IDisposable
{
    private protected readonly ActivityRun Run = new();

    protected PuzzleBench() => View = Run.Thing("view", shown: false);

    protected SceneObject View { get; private set; }
    protected SolvingManager Host { get; private set; } = null!;

    public void Dispose() => Run.Dispose();

    protected T Open<T>(T puzzle, bool hosted = true) where T : PuzzleFamily
    {
        // A hosted puzzle tells its end through the host, a lone one by itself; both leave the
        // same note for Ends. Without a host, Host keeps its former value, which is null at first.
        if (hosted) puzzle.Frame = Host = Run.Put<SolvingManager>(host =>
        {
            (host.SolvingUniqueID, host.BaseLevelManager, host.SolvingButtonPanel) = (1, Run.Hub, Run.Thing("keys"));
            Run.Note("told", host.OnSolvingCompleted);
        });
        else Run.Note("told", puzzle.OnSolved);
        puzzle.SaveString = "won";
        View.Add(puzzle);
        // A badly set up puzzle fails here, before any play. Tests of Check itself must therefore
        // add their puzzle without Open.
        Assert.Empty(puzzle.Check());
        View.Show();
        Play(0.1f);
        return puzzle;
    }

    /// <summary>Leaves the game, and comes back to an empty view.</summary>
    protected void Kill()
    {
        Run.KillAndRestart();
        View = Run.Thing("view", shown: false);
    }

    protected void CloseAndOpen()
    {
        View.Hide();
        Play(0.1f);
        View.Show();
        Play(0.1f);
    }

    protected SceneObject Spot(float x = 0, float y = 0, bool shown = true) => new(View.Scene, "", View) { At = new Vec(x, y), Shown = shown };

    protected SceneObject Piece(float x, float y = 0, float size = 60)
    {
        var piece = Spot(x, y);
        piece.Size = new Vec(size, size);
        piece.Add<Picture>();
        return piece;
    }

    protected Button Key(float x, float y = 0) => Piece(x, y).Add<Button>();
    /// <summary>
    /// Places are 80 apart from x = -480 on, and a piece is 60 wide, so neighbours don't overlap.
    /// </summary>
    protected List<Button> Row(int count, float y = 0) => [.. Enumerable.Range(0, count).Select(place => Key(place * 80 - 480, y))];
    protected List<SceneObject> Lights(int count) => [.. Enumerable.Range(0, count).Select(_ => Spot(shown: false))];

    protected static string Lit(IEnumerable<SceneObject> lights) => string.Concat(lights.Select(light => light.Shown ? '*' : '-'));
    protected static bool Glows(SceneObject piece) => piece.Get<Picture>()!.Glow is not null;

    protected void Play(float seconds) => Run.Play(seconds);

    protected void Tap(params IEnumerable<Button?> buttons)
    {
        // The place is read just before each tap, so a button that has moved is hit where it is
        // now.
        foreach (var button in buttons) new Headless(Run.Stage).Tap(button!.Object.CanvasAt);
    }

    /// <summary>Presses at the first point and goes through the others.</summary>
    protected void Hold(params Vec[] way)
    {
        Run.Stage.Pointer.Move(way[0]);
        Run.Stage.Pointer.Press(way[0]);
        // The first point comes again here, which gives the press a frame of its own before the
        // pointer moves on. The pointer stays down until Release.
        foreach (var point in way)
        {
            Run.Stage.Pointer.Move(point);
            Run.Stage.Frame();
        }
    }

    protected void Release(Vec at, float wait = 0.6f)
    {
        Run.Stage.Pointer.Release(at);
        Run.Stage.Frame();
        Play(wait);
    }

    protected void Drag(params Vec[] way)
    {
        Hold(way);
        Release(way[^1]);
    }

    /// <summary>Whether the end has been told, once, after all the time it may take.</summary>
    protected bool Ends()
    {
        Play(2.5f);
        string told = Run.Tell();
        // A second note would make the text differ from "told", so an end that is told twice fails
        // here.
        Assert.Contains(told, new[] { "", "told" });
        return told != "";
    }
}
