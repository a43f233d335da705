/*
 * Checks the games of level 413 by playing them with the pointer and reading the state of their
 * managers. Games in a frame are opened through OpenGame, while the dishes and the wave machine
 * are reached with LookAt. Some tests set state directly or raise events to reach a moment that is
 * hard to play to, such as a contact that arrives during a pause. The light relay is also searched
 * as a graph of layouts to show that its targets can be reached.
 */
using Zeza.Engine;
using Zeza_Common;
using Zeza_Common.Zeza_Level_413;
using Zeza_Common.Zeza_Level_413.Solving1;
using Zeza_Common.Zeza_Level_413.solving1;

namespace Zeza.Tests;

/// <summary>The rules of the light relay, the wave machine, the left dish and the contact.</summary>
public sealed class StationGamesTests : Station
{
    const string Right = "swipe #swipe-dish 120,0", Left = "swipe #swipe-dish -120,0";

    void OpenGame(string frame)
    {
        Do(() => The<PuzzleManager>(frame).PuzzleOpen());
        Do("wait 1");
    }

    /// <summary>
    /// A notch is 20 degrees and a pull to the right counts down, so two make -40. Three pulls to
    /// the left stop at 40 instead of 60. The last row drags 300 and holds for two seconds, yet
    /// gets a single notch.
    /// </summary>
    [Theory]
    [InlineData($"{Right}; wait 1; {Right}", -40)]
    [InlineData($"{Left}; wait 1; {Left}; wait 1; {Left}", 40)]
    [InlineData("swipe #swipe-dish 50,0", 0)] // too short
    [InlineData("swipe #swipe-dish 90,110", 0)] // more up than across
    [InlineData("press #swipe-dish; move 0,0; move 300,0; wait 2; release 300,0", -20)] // one turn for each swipe
    public void A_swipe_turns_the_left_dish_by_a_notch(string swipes, int angle)
    {
        Resume(Mast, "LeftCrankIn");
        LookAt(Mast, 21);
        Do($"{swipes}; wait 1");
        Assert.Equal(angle, The<TowerPoint>("#left-process").currentRotationZ);
    }

    /// <summary>
    /// A pull that turns the dish brings no text; a steep pull or a mere tap does.
    /// </summary>
    [Theory]
    [InlineData(Right, false)]
    [InlineData("swipe #swipe-dish 90,110", true)]
    [InlineData("tap #swipe-dish", true)]
    public void A_pull_that_leaves_the_left_dish_alone_is_told_how_it_turns(string pull, bool told)
    {
        Resume(Mast, "LeftCrankIn");
        LookAt(Mast, 21);
        Do($"{pull}; wait 0.5");
        Assert.Equal(told, The<BaseLevelManager>("#hud").AlphaTextManager!.IsShowingText);
    }

    /// <summary>
    /// The first row differs from the last only in the key and the second only in the knob, so both
    /// conditions are needed.
    /// </summary>
    [Theory]
    [InlineData("", "#zoom-waves/knob-3", false)]
    [InlineData("MachineFree", "#zoom-waves/knob-0", false)]
    [InlineData("MachineFree", "#zoom-waves/knob-3", true)]
    public void Only_the_right_note_wakes_the_machine_once_the_cables_are_out(string key, string knob, bool wakes)
    {
        Resume(Hall, key);
        LookAt(Hall, 16);
        Do($"tap {knob}; wait 2");
        Assert.Equal(wakes, IsSaved("WaveFound"));
    }

    [Fact]
    public void However_the_relay_was_pushed_about_its_beams_can_still_arrive()
    {
        Resume(ControlRoom);
        var relay = The<Manager>("#relay-rules");
        RelayPiece[] pieces = [.. relay.allMovingLights, .. relay.allMovingMirror];
        int lamps = relay.allMovingLights.Count;
        // Searches from the start layout for one equal to the target layout. Both go through
        // Layout, so they compare as plain strings.
        Assert.True(Reaches(Layout(pieces.Select(piece => piece.StartPoint)), Moves, Layout(pieces.Select(piece => piece.TargetPoint)).Equals));

        // One letter for each piece: first the lamps, then the mirrors, of which one is as good as another.
        string Layout(IEnumerable<int> places)
        {
            // Place 0 is 'a'. Lamps keep their order because each has its own target, while
            // mirrors are sorted: with two lamps, places 3, 0, 5, 1 give "dafb" and then "dabf".
            // Without the sorting, layouts that differ only in which mirror stands where would
            // count as different.
            string letters = string.Concat(places.Select(place => (char)('a' + place)));
            return letters[..lamps] + string.Concat(letters[lamps..].Order());
        }

        // Moves one piece to a free neighbouring place; -1 means that there is none on that side.
        // A piece is a position in the string, not in the pieces array, which does no harm because
        // the lamps come first in both and the mirrors are alike.
        IEnumerable<string> Moves(string layout) =>
            from piece in Enumerable.Range(0, layout.Length)
            let point = relay.allPoints[layout[piece] - 'a']
            from next in new[] { point.left, point.right, point.up, point.down }
            where next != -1 && !layout.Contains((char)('a' + next))
            select Layout(layout.Select((letter, place) => place == piece ? next : letter - 'a'));
    }

    /// <summary>
    /// The numbers are the places moved upwards and the least count of beam points, where 0 means
    /// that the lamp must be dark.
    /// </summary>
    [Theory]
    [InlineData("swipe #mirrors/sun up", 1, 0)]
    [InlineData("swipe #mirrors/sun left", 0, 0)] // the edge
    [InlineData("swipe #mirrors/moon left", 0, 0)] // a target is free for a lamp, yet it has no socket
    [InlineData("press #mirrors/sun; move -390,0; wait 0.6; move -390,112; wait 0.6; move -390,200; wait 0.6; release -390,200", 3, 2)] // one drag along three places
    public void A_lamp_slides_from_place_to_place_and_burns_only_in_a_socket(string push, int places, int leastBeam)
    {
        Resume(ControlRoom);
        OpenGame("#mirrors-frame");
        var relay = The<Manager>("#relay-rules");
        var sun = relay.allMovingLights[0];
        Do($"{push}; wait 1");
        // Places lie 112 apart in height, so a rise of 336 counts as 3. Rounding takes up small
        // differences in where the lamp comes to rest.
        float moved = (sun.Piece.At.Y - relay.Places[sun.StartPoint].At.Y) / 112;
        // The second half makes the beam exact at zero: with leastBeam 0 a single point fails, and
        // with 2 there must be at least two.
        Assert.Equal((places, true), ((int)MathF.Round(moved), sun.lightRay.Points.Count >= leastBeam && sun.lightRay.Points.Count > 0 == leastBeam > 0));
    }

    [Fact]
    public void A_mirror_pressed_while_it_turns_turns_on_once_it_is_let_go()
    {
        Resume(ControlRoom);
        OpenGame("#mirrors-frame");
        var relay = The<Manager>("#relay-rules");
        var mirror = relay.allMovingMirror[0];
        string at = mirror.Piece.Path;
        Do($"tap {at}");
        // Makes sure that the first turn is still under way, or the press below would be an
        // ordinary second one.
        Assert.True(relay.IsMoving);
        Do($"press {at}; wait 0.5; release {at}; wait 0.5");
        // One step comes from the tap and one from the press made during the turn.
        Assert.Equal(mirror.startAngleindex + 2, mirror.angleIndex);
    }

    [Fact]
    public void Carved_listeners_are_as_small_as_before_once_they_have_changed_places_by_a_slipping_hand()
    {
        const int Dish = 22;
        Resume(Mast);
        LookAt(Mast, Dish);
        // Play is allowed by hand and the snow hidden next, so that the test needs no carving
        // first.
        Do(() => The<SwapSolving_19>("#right-process").CanPlay = true);
        // The second man is pressed with a slip of 8,3, which must still count as choosing him.
        Do("hide #zoom-right/snow; tap #zoom-right/man-a; wait 1; swipe #zoom-right/man-b 8,3; wait 3");
        Assert.True(Thing("#zoom-right/man-a").At.X > Thing("#zoom-right/man-b").At.X);
        foreach (string man in new[] { "a", "b" }) Assert.Equal(1, Thing($"#zoom-right/man-{man}").Scale.X, 0.01f);
    }

    [Fact]
    public void A_lock_wants_a_sign_and_a_reset_takes_the_sign_back()
    {
        Resume(Mast);
        OpenGame("#contact-frame");
        var ball = The<BallMagnet>("#ball");
        string[] locks = ["#lock-1", "#lock-2", "#lock-3"];
        bool[] Shut() => [.. locks.Select(gate => Thing(gate).Shown)];
        // Both routes begin with a wait, so they can follow a restart or be joined behind other
        // steps.
        const string ToTheLock = "wait 0.8; tap #contact/right; wait 0.8; tap #contact/right; wait 0.8; tap #contact/right; wait 1",
            ToTheSign = "wait 0.8; tap #contact/down; wait 0.8; tap #contact/right; wait 0.8; tap #contact/right; wait 1";
        // Without a sign the way to the lock opens nothing.
        Do(ToTheLock);
        Assert.Equal([true, true, true], Shut());

        Do(ball.Restart);
        Do(ToTheSign);
        Assert.Equal((1, true, false), (ball.winCount, Thing("#carried-1").Shown, Thing("#contact/sign-1").Shown));
        Do(ball.Restart);
        Assert.Equal((0, false, true), (ball.winCount, Thing("#carried-1").Shown, Thing("#contact/sign-1").Shown));

        // With one sign carried, the first lock opens and the other two stay shut.
        Do($"{ToTheSign}; tap #contact/left; wait 0.8; tap #contact/left; wait 0.8; tap #contact/left; wait 0.8; tap #contact/up; {ToTheLock}");
        Assert.Equal([false, true, true], Shut());
    }

    /// <summary>
    /// One tap carries the contact 100 to 130, and holding the key for 1.2 seconds takes it to 180
    /// to 200, where the lock ends the way.
    /// </summary>
    [Theory]
    [InlineData("tap #contact/right; wait 3", 100, 130)]
    [InlineData("press #contact/right; wait 1.2; release #contact/right; wait 2", 180, 200)] // as far as the first lock
    public void A_key_that_is_held_goes_on_pushing_the_contact(string push, float least, float most)
    {
        Resume(Mast);
        OpenGame("#contact-frame");
        var ball = Thing("#ball");
        float start = ball.At.X;
        Do(push);
        Assert.InRange(ball.At.X - start, least, most);
    }

    [Fact]
    public void What_the_contact_rolls_onto_while_a_page_lies_over_it_still_counts()
    {
        Resume(Mast);
        OpenGame("#contact-frame");
        var ball = The<BallMagnet>("#ball");
        var host = The<PuzzleManager>("#contact-frame").Events;
        // Stop is raised before the ball is placed, in one action, so the contact arrives when the
        // game already stands still.
        void RollOnto(SceneObject place) => Do(() =>
        {
            host.Stop.Raise();
            ball.Object.WorldAt = place.WorldAt;
        });

        RollOnto(ball.colliderSymbols[0]);
        Do("wait 0.5");
        Do(host.Continue.Raise);
        Assert.Equal(1, ball.winCount);

        RollOnto(ball.Exit.Object);
        Do("wait 0.5");
        // The exit must not count during the pause; the win comes only with Continue.
        Assert.False(ball.IsWin);
        Do(host.Continue.Raise);
        Assert.True(ball.IsWin);
    }
}
