/*
 * Tests of a marker that shuttles between two points and must be stopped inside a zone. They let a
 * set time pass, press the stop button, and ask for the win or compare positions, so the seconds
 * in them hang on the marker's pace.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

public sealed class PointMoverTests : PuzzleBench
{
    sealed class Lens : PointMover;

    /// <summary>
    /// The zone is 100 wide and stands at x = 100, off the middle of the way from -200 to 200, so
    /// the marker is in it at some moments and out of it at others.
    /// </summary>
    Lens Open() => Open(new Lens { Marker = Piece(0, 200), PointA = Spot(-200), PointB = Spot(200), Zone = Piece(100, 0, 100), StopButton = Key(0, -100) });

    [Theory]
    [InlineData(0.5f, false)]
    [InlineData(1.75f, true)]
    [InlineData(2.2f, false)]
    [InlineData(2.37f, true)] // on its way back
    public void A_press_counts_only_in_the_zone(float seconds, bool wins)
    {
        var lens = Open();
        Play(seconds - 0.05f);
        Tap(lens.StopButton);
        Assert.Equal(wins, Ends());
    }

    [Fact]
    public void It_runs_on_after_it_was_won()
    {
        var lens = Open();
        Play(1.7f);
        Tap(lens.StopButton);
        Play(0.5f);
        var once = lens.Marker.At;
        Play(0.5f);
        Assert.True(lens.IsWin);
        Assert.NotEqual(once, lens.Marker.At);
    }

    [Fact]
    public void The_moment_of_the_press_counts_however_long_the_finger_stays()
    {
        var lens = Open();
        Play(1.75f);
        var at = lens.StopButton.Object.CanvasAt;
        Hold(at);
        Assert.True(lens.IsInZone);
        // By now the marker has left the zone, so a win can come from the moment of the press
        // alone.
        Play(0.3f);
        Assert.False(lens.IsInZone);
        Release(at + new Vec(10, 0)); // it may slip
        Assert.True(Ends());
    }

    [Fact]
    public void There_is_one_shuttle_however_fast_it_is_opened_again_and_it_runs_on_under_a_page()
    {
        var lens = Open();
        Play(1.8f);
        var once = lens.Marker.At;
        CloseAndOpen();
        CloseAndOpen();
        Play(1.8f);
        Assert.Equal(0, Vec.Distance(once, lens.Marker.At), 15f);
        Host.SolvingStop();
        Play(2);
        Assert.Equal(0, Vec.Distance(once, lens.Marker.At), 15f);
        // The marker was back at its old spot after 2 s, which one that stands still would pass
        // too; another 0.7 s show that it does move.
        Play(0.7f);
        Assert.NotEqual(0, Vec.Distance(once, lens.Marker.At), 15f);
    }
}
