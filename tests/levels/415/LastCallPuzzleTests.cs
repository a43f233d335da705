/*
 * Plays the puzzles of level 415 with the pointer and checks their counters, what is shown and
 * which keys are saved. Each test resumes a place of the level with chosen keys, brings one puzzle
 * into view through a close-up or by opening its host directly, and sends strings of commands with
 * Do. Toys, Needles and Drive open a game and hand back the component whose state is then read.
 * The waits inside the strings belong to the tests, since pieces move and pointers turn while they
 * run.
 */
using Zeza.Tools;
using Zeza_Common;
using Zeza_Common.Zeza_Level_415;

namespace Zeza.Tests;

/// <summary>The rules of the rod, the toy door, the needle box, the dials and the drive.</summary>
public sealed class LastCallPuzzleTests : LastCall
{
    /// <summary>
    /// The order counts, because the theory plays the first so many of them; the second place comes
    /// again as the fourth push.
    /// </summary>
    static readonly string[] Pushes = ["-139,1", "146,38", "-53,27", "146,38", "40,80"];

    /// <summary>
    /// Looks do not follow the number of pushes: the third push brings rod-1 back, and only the
    /// fourth and fifth lead on to rod-3 and rod-4.
    /// </summary>
    [Theory]
    [InlineData(1, "rod-1")]
    [InlineData(2, "rod-2")]
    [InlineData(3, "rod-1")]
    [InlineData(4, "rod-3")]
    [InlineData(5, "rod-4")]
    public void Each_push_moves_the_dip_of_the_rod_and_the_pin_stays_where_it_pushed(int pushes, string look)
    {
        Resume(Parlour);
        Play(3, 0);
        Do("wait 2");
        LookAt(Parlour, 3);
        // A pin let go away from the dip must not count, so ballcount1 is still 0 before the real
        // pushes begin.
        Do("drag #zoom-rod/rolling-pin 0,-60; wait 1");
        Assert.Equal(0, The<dragbutton>("#zoom-rod").ballcount1);
        foreach (string place in Pushes.Take(pushes)) Do($"drag #zoom-rod/rolling-pin {place}; wait 0.9");
        Assert.Equal(pushes, The<dragbutton>("#zoom-rod").ballcount1);
        Do($"see #zoom-rod/{look}");
    }

    [Fact]
    public void Only_one_pin_lies_on_the_sill_when_the_straight_rod_is_looked_at_again()
    {
        Resume(Parlour);
        Play(3, 0);
        Do("wait 2");
        LookAt(Parlour, 3);
        foreach (string place in Pushes) Do($"drag #zoom-rod/rolling-pin {place}; wait 0.9");
        // Leaving with the back key and looking again makes the check one of what a fresh look
        // shows, not of what the fifth push left behind.
        Do("wait 3; key back; wait 1.5");
        LookAt(Parlour, 3);
        Do("see #pin-rests; hidden #zoom-rod/rolling-pin");
    }

    [Fact]
    public void The_pin_is_heard_when_it_is_let_go_and_not_when_it_is_taken()
    {
        Resume(Parlour);
        Play(3, 0);
        Do("wait 2");
        LookAt(Parlour, 3);
        // Press and release are sent apart so that each is listened to alone. The pin is let go at
        // 0,-60, which is no push, so the sound belongs to the letting go itself.
        Assert.False(Stage.Hears(() => Do("press #zoom-rod/rolling-pin; wait 0.1")));
        Assert.True(Stage.Hears(() => Do("release 0,-60; wait 0.1")));
    }

    [Fact]
    public void The_tapes_still_click_when_they_lie_in_order()
    {
        Resume(Office, "TapesReady");
        Play(7, 0);
        Do("wait 2");
        LookAt(Office, 10);
        Do("pace 0.8; tap #zoom-tapes/t2; tap #zoom-tapes/t1; tap #zoom-tapes/t2; tap #zoom-tapes/t0; tap #zoom-tapes/t4; tap #zoom-tapes/t3; tap #zoom-tapes/t4; tap #zoom-tapes/t1");
        Do("pace 0.8; tap #zoom-tapes/t4; tap #zoom-tapes/t0; wait 0.6");
        // Ten taps bring the tapes into order. The win is checked first, so that the eleventh tap
        // surely falls on a solved puzzle.
        Assert.True(The<swapsolving415>("#zoom-tapes").IsWin);
        Assert.True(Stage.Hears(() => Do("tap #zoom-tapes/t0")));
    }

    L20QivPuzzManager Toys()
    {
        Resume(Parlour);
        Do(() => The<PuzzleManager>("#toy-game").PuzzleOpen());
        Do("wait 1; pace 0.2");
        return The<L20QivPuzzManager>("#toy-board");
    }

    [Fact]
    public void The_toy_door_wants_the_places_on_its_slips_whatever_toys_the_rows_hold()
    {
        var door = Toys();
        // Two of these toys, thief-4 and cap-5, are also in the trio that is accepted next; with
        // cuffs-4 tapped last the stage still stays at 0.
        Do("tap #thief-4; tap #cap-5; tap #cuffs-4; wait 0.5");
        Assert.Equal(0, door.stageCount);
        Do("hidden #done-1; tap #bino-4; tap #thief-4; tap #cap-5; wait 1.5; see #done-1; hidden #done-2");
        Assert.Equal(1, door.stageCount);
        // The first three taps are the second round. The last round takes five, ending with
        // bino-4, and the door is not won after the fourth.
        Do("tap #thief-4; tap #cap-7; tap #bino-3; wait 1.5; tap #thief-4; tap #cap-1; tap #cuffs-5; tap #cuffs-5");
        Assert.False(door.IsWin);
        Do("tap #bino-4");
        Assert.True(door.IsWin);
    }

    L20QivPuzz2Manager Needles()
    {
        Resume(LinenRoom);
        Do(() => The<PuzzleManager>("#needle-game").PuzzleOpen());
        return The<L20QivPuzz2Manager>("#needle-board");
    }

    /// <summary>Presses when the pointer stands in the middle of a field, counted from the top.</summary>
    void PressOver(L20QivPuzz2Manager box, int field)
    {
        // A field is 36 degrees wide and 18 leads to its middle, so field 0 gives 342, field 1
        // gives 306 and field 3 gives 234. The pointer turns by itself, therefore it is set right
        // before the tap.
        Do(() => box.needle.Turn = 360 - 36 * field - 18);
        Do("tap #needle-board/press; wait 1.3");
    }

    [Fact]
    public void A_wrong_press_takes_out_the_last_needle_and_throws_the_pointer_back()
    {
        const int Leaves = 1, Waves = 0, Dots = 3;
        var box = Needles();
        Do("wait 0.5");
        // A wrong press with no needle in the box leaves the count at 0. Waves and Dots then bring
        // it to 2, and the wrong Waves takes it back to 1.
        PressOver(box, Leaves);
        Assert.Equal(0, box.colorCount);
        PressOver(box, Waves);
        PressOver(box, Dots);
        Assert.Equal(2, box.colorCount);
        PressOver(box, Waves);
        Assert.Equal(1, box.colorCount);
        // Sticks[1] is the second needle, the one just taken out: it keeps the X of its end
        // position but lies more than 100 away from it in Y.
        Assert.Equal(box.Sticks[1].colSticks.At.X, box.Sticks[1].colSticksEndPositions.At.X, 0.1f);
        Assert.True(box.Sticks[1].colSticks.At.Y < box.Sticks[1].colSticksEndPositions.At.Y - 100);
    }

    [Fact]
    public void The_pointer_keeps_its_speed_from_the_first_moment_on()
    {
        var box = Needles();
        float before = box.needle.Turn;
        Do("wait 2");
        // Turn falls as time passes, and adding 360 before the remainder covers the step through
        // zero: from 10 to 330 gives 40. This holds while two seconds take less than a full turn.
        Assert.Equal(2 * box.rotationSpeed, (before - box.needle.Turn + 360) % 360, 1f);
    }

    [Fact]
    public void The_dials_hear_only_their_own_presses()
    {
        Resume(Office);
        LookAt(Office, 11);
        Play(8, 0, 1);
        Do("wait 3; tap #tap-a; wait 1; tap #tap-b; wait 1");
        // Three presses of dial-a do not solve the dials yet; the one press of dial-b that follows
        // completes them.
        Do("tap #zoom-desk/childs; wait 0.5; tap #dial-a; wait 0.2; tap #dial-a; wait 0.2; tap #dial-a; wait 0.2");
        Assert.False(The<ClickNumberChange>("#dials-live").IsWin);
        Do("tap #dial-b; wait 1.5");
        Assert.True(IsSaved("BG2_drawsolvingcompleted"));
    }

    Manager Drive()
    {
        Resume(LinenRoom);
        Do(() => The<MiniGameManager>("#drive").MiniGameOpen());
        Do("wait 0.9");
        return The<Manager>("#square");
    }

    /// <summary>
    /// The place in this list is the number in diraction, so the order must stay as it is.
    /// </summary>
    static readonly string[] Ways = ["right", "up", "left", "down"];

    [Fact]
    public void The_drive_goes_on_with_each_sign_that_agrees_and_its_calls_never_repeat()
    {
        var drive = Drive();
        for (int right = 1; right <= 8; right++)
        {
            // The call is read before the answer because a right answer replaces it. The slider
            // rises by one each time, and the eighth sign wins.
            int call = drive.diraction;
            Do($"answer #call-{Ways[call]} pieces.svg#to-{Ways[call]}");
            Assert.Equal(right, drive.slider.Value);
            Assert.NotEqual(call, drive.diraction);
        }
        Assert.True(drive.IsWin);
    }

    [Fact]
    public void A_ladybird_that_is_tapped_while_another_one_wakes_sleeps_on()
    {
        Resume(Parlour);
        LookAt(Parlour, 2);
        // The tap on bug-1 falls while bug-0 is still waking, so only bug-0 is gone afterwards.
        // The loop then starts at 1 and wakes the other four.
        Do("tap #lift-hem; wait 2; tap #zoom-frame/bug-0; tap #zoom-frame/bug-1; wait 2.5; hidden #zoom-frame/bug-0; see #zoom-frame/bug-1");
        for (int bug = 1; bug < 5; bug++) Do($"tap #zoom-frame/bug-{bug}; wait 1.2");
        Assert.True(IsSaved("BugSolvingCompleted"));
    }

    [Fact]
    public void The_signs_go_on_behind_a_page_until_the_drive_is_skipped()
    {
        Drive();
        var sign = Thing("#sign-5");
        Do("tap #drive/free-hint; wait 0.5");
        Assert.True(Moves());
        Do(() => The<MiniGameManager>("#drive").Events.Skipped.Raise());
        Assert.False(Moves());

        // Each call lets 0.3 seconds pass and compares the sign's position before and after, so
        // asking also moves the game on.
        bool Moves()
        {
            var before = sign.At;
            Do("wait 0.3");
            return sign.At != before;
        }
    }
}
