/*
 * Checks the solvings of the villa: the hook, the feathers, the balls and the trellis. Most tests
 * resume a place, bring the solving into play through the record or an animation step, move it
 * with the pointer and read its component. The one on the order of the panels moves nothing and
 * computes every order with Orders. Since Do returns with the pointer still pressed, a hold can be
 * examined between two calls.
 */
using Zeza.Tools;
using Zeza_Common;
using Zeza.Common.Zeza_Level_411;
using Zeza_Common.Zeza_Level_411;

namespace Zeza.Tests;

/// <summary>The rules of the hook, the balls and the trellis.</summary>
public sealed class HarksVillaSolvingTests : HarksVilla
{
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, false)]
    [InlineData(4, true)]
    [InlineData(7, false)]
    [InlineData(8, true)]
    public void The_hook_reaches_the_knob_only_upright(int turns, bool reaches)
    {
        Resume(Veranda);
        Play(0, 0);
        Do("wait 3");
        LookAt(Veranda, 1);
        // Each repeated tap ends with its own separator, so zero turns leave just the swipe. Four
        // and eight taps bring the hook upright, while the untouched wheel does not.
        Do($"{string.Concat(Enumerable.Repeat("tap #zoom-drawer/wheel; wait 0.3; ", turns))}swipe #zoom-drawer/piece down; wait 0.5");
        Assert.Equal(reaches, The<L104_JoysticGame>("#zoom-drawer").Found.Shown);
    }

    [Fact]
    public void A_feather_is_heard_when_it_is_let_go_and_not_when_it_is_taken()
    {
        Resume(Veranda, "FireBirdAllSet");
        Play(Bird, 0);
        Do("wait 2");
        LookAt(Veranda, 5);
        // Press and release are heard separately: the feather stays in the hand between the two
        // calls.
        Assert.False(Stage.Hears(() => Do("press #piece-saw; wait 0.1")));
        Assert.True(Stage.Hears(() => Do("release 0,-150; wait 0.1")));
    }

    [Fact]
    public void A_feather_that_lies_right_can_be_taken_out_again_after_the_help()
    {
        Resume(Veranda, "FireBirdAllSet");
        Play(Bird, 0);
        Do("wait 2");
        LookAt(Veranda, 5);
        var saw = The<FireBirdManager>("#zoom-bird").Pieces[0];
        // The second drag tries to pull out a feather that lies right, and it stays. Only after
        // the paid hint is raised does the same drag send it home.
        Do("drag #piece-saw 75,57; wait 0.5; drag #piece-saw 0,-150; wait 0.3");
        Assert.True(saw.IsRight);
        Do(() => The<SolvingManager>("#bird-keys").OnSolvingPaidHint.Raise());
        Do("drag #piece-saw 0,-150; wait 0.3");
        Assert.Equal((false, saw.Home), (saw.IsRight, saw.Piece.At));
    }

    [Theory]
    [InlineData(0.9, 2, 0)]
    [InlineData(1.5, 3, 3)]
    [InlineData(2.1, 4, 0)]
    [InlineData(9, 5, 0)]
    public void A_ball_stays_at_its_mark_and_falls_from_below_and_above(double held, int lifted, int rests)
    {
        Resume(PottingRoom, "TubesFilled");
        LookAt(PottingRoom, 9);
        // The invariant format writes 0.9 with a point in every culture. The ball climbs a step
        // about every 0.6 seconds, so 0.9, 1.5 and 2.1 give 2, 3 and 4, and after 9 seconds it is
        // held at 5.
        Do(FormattableString.Invariant($"tap #to-balls; wait 1; press #zoom-balls/pump-a; wait {held}"));
        var ball = The<BallManager>("#zoom-balls").BallFlaysolvings[0];
        Assert.Equal((lifted, lifted == 3), (ball.count, Thing("#zoom-balls/lit-a").Shown));
        Do("release #zoom-balls/pump-a; wait 2");
        // Only 3 is the mark of this ball. Let go at 2, 4 or 5 it falls to 0.
        Assert.Equal(rests, ball.count);
    }

    [Fact]
    public void While_one_ball_falls_another_can_be_lifted()
    {
        Resume(PottingRoom, "TubesFilled");
        LookAt(PottingRoom, 9);
        Do("tap #to-balls; wait 1; press #zoom-balls/pump-a; wait 2.1; release #zoom-balls/pump-a; press #zoom-balls/pump-c; wait 0.3");
        var balls = The<BallManager>("#zoom-balls").BallFlaysolvings;
        Assert.True(balls[0].moving);
        Assert.Equal(1, balls[2].count);
        Do("wait 0.6; release #zoom-balls/pump-c; wait 2");
        // The third ball was held for 0.9 seconds in all and stays at 2, a height from which the
        // first one falls, so the two have different marks.
        Assert.Equal([0, 0, 2], balls.Select(ball => ball.count));
    }

    [Fact]
    public void Each_board_of_the_trellis_has_one_order_that_leads_every_ivy_home()
    {
        Resume(WinterGarden);
        var trellis = The<AllManager>("#trellis-board");
        Assert.All(trellis.Boards, board =>
        {
            // The panels of a board are those whose target is one of its points. An order is right
            // if each ivy, handed from panel to panel through Ways, gets from its foot to its
            // post: with Ways 2, 0, 1 an ivy that enters at 0 leaves at 2 and enters the next
            // panel there.
            var panels = trellis.Pieces.Where(piece => board.Points.Contains(piece.Target!)).ToList();
            var right = Orders(panels).Where(order => board.Ivies.TrueForAll(ivy =>
                order.Aggregate(ivy.Foot, (way, panel) => panel.Piece.Get<Lines>()!.Ways[way]) == ivy.Post));
            Assert.Equal(board.Points, Assert.Single(right).Select(panel => panel.Target));
        });
    }

    [Fact]
    public void A_panel_that_is_let_go_on_another_goes_home()
    {
        Resume(WinterGarden);
        // Both panels are let go at nearly the same spot. The first keeps it, the second goes
        // home, and the third was not touched.
        Do("tap #to-trellis; wait 1; tap #to-puzzle; wait 1.5; pace 1; drag #panel-a0 -230,4; drag #panel-a1 -230,20; wait 1");
        Assert.Equal([true, false, false], The<AllManager>("#trellis-board").Pieces.Take(3).Select(piece => piece.Place is not null));
    }

    /// <summary>
    /// Puts each thing first in turn and follows it with every order of the rest, so three things
    /// give 6 orders. The empty list has one empty order, on which the recursion rests. The things
    /// must differ, because equal ones would be removed together.
    /// </summary>
    static IEnumerable<List<T>> Orders<T>(List<T> things) => things.Count == 0 ? [[]]
        : things.SelectMany(first => Orders(things.Where(thing => !Equals(thing, first)).ToList()).Select(rest => (List<T>)[first, .. rest]));

    [Fact]
    public void The_second_board_comes_only_when_the_first_is_right()
    {
        Resume(WinterGarden);
        Do("tap #to-trellis; wait 1; tap #to-puzzle; wait 1.5; pace 1; drag #panel-a0 -230,-92; drag #panel-a1 -230,100; drag #panel-a2 -230,4; wait 3; see #board-1");
        // The middle panel is taken away first, since a panel let go on another would go home.
        // Then the other two can change places.
        Do("drag #panel-a2 260,30; drag #panel-a1 -230,4; drag #panel-a2 -230,100; wait 3; see #board-2; hidden #board-1");
    }
}
