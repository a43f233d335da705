/*
 * Plays a ClockLevel as a person with a mouse and keys would, and checks what can be seen, pointed
 * at and read. Most tests give level.Do a line of steps, in which see and hidden are checks
 * themselves; others call the managers on level.Hub for what happens without the player. Game time
 * passes in Play and in wait steps, so their seconds decide what a check meets. xUnit makes an
 * instance for each case, so each starts with its own level.
 */
using Orun_Plix;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>What somebody expects of a level who plays with a mouse and keys, and reads what is said.</summary>
public sealed class MouseAndReaderTests : IDisposable
{
    readonly ClockLevel level = new();

    public void Dispose() => level.Dispose();

    /// <summary>
    /// The key of the remark now showing, not its translated words; empty if none shows.
    /// </summary>
    string Said => level.Hub.AlphaTextManager is { IsShowingText: true } texts ? texts.AlphaText.LocalizationKey : "";

    bool HandOver(string thing) => HandAt(level.Thing(thing).CanvasAt);

    /// <summary>
    /// The pointer stays where it was put, so some tests call this or HandOver only to move it. The
    /// short Play lets a frame see the new place before the hand is read.
    /// </summary>
    bool HandAt(Vec place)
    {
        level.Stage.Pointer.Move(place);
        level.Play(0.05f);
        return level.Stage.Pointer.ShowsHand;
    }

    [Fact]
    public void The_cursor_is_a_hand_over_keys_and_places_but_gives_no_find_away()
    {
        // The door does answer a tap with a remark, yet the cursor mustn't tell.
        Assert.Equal((true, true, false, false), (HandOver("#hud/hint"), HandOver("#room/safe"), HandOver("#room/bird"), HandOver("#room/door")));
        level.PlayUntil("#desk-top/note");
        Assert.Equal((true, false, false), (HandOver("#views/close"), HandOver("#desk-top/note"), HandAt(new Vec(560, 100))));
    }

    [Theory]
    [InlineData("key back")]
    [InlineData("tap 560,100")]
    public void A_view_is_left_by_Escape_or_a_click_beside_it_but_not_while_a_step_plays(string leave)
    {
        // The first leave comes right after the drag, while the drawer still moves, so the view
        // must still be there a second later. The same deed closes it once that is over.
        level.Do($"tap #room/desk; wait 0.6; drag #desk-top/drawer 0,-250; {leave}; wait 1; see #desk-view; {leave}; wait 0.6; hidden #desk-view");
        level.Do($"tap #room/desk; wait 0.6; tap #desk-top/note; wait 6; tap #inventory/Note; wait 8; see #note-view; {leave}; wait 0.6; hidden #note-view");
    }

    [Fact]
    public void Escape_takes_away_only_what_lies_on_top()
    {
        level.PlayUntil("#lock/try");
        level.Do("tap #room/safe; wait 0.6; tap #lock-keys/free-hint; wait 0.4; key back; wait 0.6; hidden #note-again; see #view-safe");
    }

    [Fact]
    public void Escape_belongs_to_what_has_gone_by_itself_a_moment_ago()
    {
        level.Do("tap #room/desk; wait 1; key back; wait 0.6; hidden #desk-view");
        // A view that the player closed with Escape doesn't count as gone by itself.
        Assert.False(PageKeys.HasJustGone);
        level.Do("tap #room/desk; wait 2");
        // Closed by the game, not by the player. At 0.6 s it has just gone, at 1.6 s only lately,
        // and at 8.6 s neither.
        level.Hub.ZoomShotManager.CloseCurrentZoomShot();
        level.Play(0.6f);
        Assert.True(PageKeys.HasJustGone);
        level.Play(1);
        Assert.Equal((false, true), (PageKeys.HasJustGone, PageKeys.HasGoneLately));
        level.Play(7);
        Assert.False(PageKeys.HasGoneLately);

        var (bubble, talk) = TalkIn("#hud");
        talk.PlayDialogue(0);
        while (bubble.ShownInScene) level.Play(0.1f);
        // Tuples are worked out from left to right: the first Escape is taken up by the talk that
        // has just ended, the second is free for others.
        Assert.Equal((true, false), (PageKeys.TakeEscape(), PageKeys.TakeEscape()));

        var remarks = level.Hub.AlphaTextManager!;
        level.Hub.ShowAlphaText("Clock_Locked");
        // The first call takes the remark away, so Said is already empty when it is read and the
        // second call finds nothing to take.
        Assert.Equal((true, "", false), (remarks.TakeEscape(), Said, remarks.TakeEscape()));
    }

    [Fact]
    public void The_slip_about_the_task_comes_after_the_phone_and_gives_way_to_it_and_to_close_ups()
    {
        bool IsTold() => SlipTag.Slips(level.Stage).Any(slip => slip.ShownInScene);
        bool IsToldAfter(string deeds)
        {
            level.Do(deeds);
            return IsTold();
        }

        level.Hub.TaskManager.JustShowTask();
        Assert.False(IsToldAfter("wait 2; see #hud/phone/t-task"));
        Assert.True(IsToldAfter("wait 5; hidden #hud/phone"));
        Assert.False(IsToldAfter("tap #room/desk; wait 1; see #desk-view"));
        // Even with the pointer on the phone's key the slip stays away while the close-up is open.
        HandOver("#hud/phone-up");
        Assert.False(IsTold());

        level.Do("key back; wait 1");
        // Goes off the key and onto it again, so that the pointer enters it anew after the
        // close-up.
        HandOver("#room/bird");
        HandOver("#hud/phone-up");
        Assert.True(IsTold());
        Assert.False(IsToldAfter("tap #hud/phone-up; wait 1; see #hud/phone/t-task"));
        Assert.False(IsToldAfter("wait 6; hidden #hud/phone"));
    }

    [Fact]
    public void A_remark_keeps_off_the_pointer_and_stays_to_be_read()
    {
        var slip = level.Thing("#views/slip");
        level.Do("tap #room/door; wait 6.5");
        Assert.Equal("Clock_Locked", Said);
        Assert.True(slip.CanvasAt.Y < 0);
        level.Do("wait 3; hidden #views/slip");

        // Puts the pointer where the slip lay, so the next remark has to come on the other side of
        // the canvas's middle.
        level.Stage.Pointer.Move(slip.CanvasAt);
        level.Play(0.05f);
        level.Hub.ShowAlphaText("Clock_Locked");
        Assert.True(slip.CanvasAt.Y > 0);
    }

    /// <summary>
    /// The last case is the measure for the first two: with no view opened the remark still stands
    /// at 3.2 s, so there it is the view that ends it (2.1 + 1.1 s) and not its age.
    /// </summary>
    [Theory]
    [InlineData("wait 2.1; tap #room/desk; wait 1.1; hidden #views/slip")]
    [InlineData("wait 2.1; tap #hud/phone-up; wait 1.1; hidden #views/slip")]
    [InlineData("wait 0.1; tap #room/desk; wait 1.3; see #views/slip; wait 1.7; hidden #views/slip")] // not before it has stood for its second
    [InlineData("wait 3.2; see #views/slip")]
    public void A_remark_goes_when_the_player_opens_a_view(string deeds)
    {
        level.Hub.ShowAlphaText("Clock_Locked");
        level.Do(deeds);
    }

    [Theory]
    [InlineData("wait 2.1", false, "wait 1.1; see #views/slip")]
    [InlineData("wait 2.1", true, "wait 1.1; hidden #views/slip")]
    [InlineData("wait 0.1", true, "wait 1.3; see #views/slip; wait 1.9; hidden #views/slip")]
    [InlineData("wait 1; tap #beach; wait 1.1", true, "wait 1.1; hidden #views/slip")] // on something that has nothing to say
    public void A_remark_goes_when_what_was_tapped_says_something_else(string before, bool changes, string after)
    {
        // Changing HintText while the remark stands is what makes the tapped thing say something
        // else. Without a change it is still there at 3.2 s; with one it has gone by then, but a
        // change at 0.1 s leaves it standing at 1.4 s.
        var crate = level.Thing("#yard/crate").Get<OnClickShowText>()!;
        crate.HintText = "Clock_Locked";
        var beach = level.Thing("#beach");
        beach.Size = new Vec(80, 80);
        // In front of everything beside it, so that the tap meets this and not another thing.
        beach.ToFront();
        beach.Add(new OnClickShowText { levelManager = level.Hub, CanShowText = true });
        level.Hub.ChangeToBG(1);
        level.Do($"wait 1; tap #yard/crate; {before}");
        if (changes) crate.HintText = "Clock_Frog";
        level.Do(after);
    }

    [Theory]
    [InlineData(true, "hidden")]
    [InlineData(false, "see")]
    public void A_view_takes_its_remark_along_only_if_the_player_closes_it(bool player, string slip)
    {
        level.Do("tap #room/desk; wait 1");
        level.Hub.ShowAlphaText("Clock_Locked");
        level.Play(2.1f);
        if (player) level.Do("tap #views/close");
        else level.Hub.ZoomShotManager.CloseCurrentZoomShot();
        level.Do($"wait 1.1; {slip} #views/slip");
    }

    [Fact]
    public void Whatever_is_opened_or_closed_a_talk_stays_to_its_last_line()
    {
        var (bubble, talk) = TalkIn("#hud");
        talk.PlayDialogue(0);
        level.Do("tap #room/desk; wait 0.8; see #desk-view");
        Assert.True(bubble.ShownInScene);
        level.Do("tap #views/close; wait 0.6; hidden #desk-view");
        // Each line lasts 2 s: some 1.4 s in, the first still stands, 0.6 s later the second has
        // come, and after 2 s more the talk is over.
        Assert.Equal((true, "One"), (bubble.ShownInScene, talk.dialogueList[0].Dialog.LocalizationKey));
        level.Play(0.6f);
        Assert.Equal((true, "Two"), (bubble.ShownInScene, talk.dialogueList[0].Dialog.LocalizationKey));
        level.Play(2);
        Assert.False(bubble.ShownInScene);
    }

    (SceneObject Bubble, ChatBoxDialogue Talk) TalkIn(string place)
    {
        // Both conversations share one bubble and one line of words, so the Dialog of the first
        // shows what either says. The bubble is hidden at first, so ShownInScene tells whether a
        // talk is on.
        var parent = level.Thing(place);
        SceneObject bubble = new(parent.Scene, "bubble", parent), words = new(parent.Scene, "words", bubble);
        bubble.Hide();
        var line = words.Add<LocalizeText>();
        ChatBoxConversation Told(params string[] lines) =>
            new() { chatBoxPanel = bubble, Dialog = line, texts = [.. lines], dilogueAudios = [.. lines.Select(text => Clip.Made(text, 2, () => []))] };
        return (bubble, (ChatBoxDialogue)parent.Add(new ChatBoxDialogue
        {
            audioManager = (AudioManager)new SceneObject(parent.Scene, "voice", parent).Add(new AudioManager()),
            dialogueList = [Told("One", "Two"), Told("Three")],
        }));
    }

    [Fact]
    public void What_tells_the_way_is_said_at_the_third_try()
    {
        const string lines = "Clock_Locked+Clock_Gap+Clock_Key";
        List<string> heard = [];
        for (int tap = 0; tap < 4; tap++)
        {
            level.Hub.ShowAlphaText(lines);
            level.Hub.ShowAlphaText(lines); // A double tap is one try.
            heard.Add(Said);
            level.Play(1.2f);
        }
        // Eight calls make four tries. Each try moves one key on, and past the last key the last
        // is said again.
        Assert.Equal(["Clock_Locked", "Clock_Gap", "Clock_Key", "Clock_Key"], heard);
    }

    [Fact]
    public void A_talk_and_the_phone_wait_for_each_other()
    {
        var (bubble, talk) = TalkIn("#room");
        var words = talk.dialogueList[0].Dialog;

        // What is seen, one after the other.
        string Watch(float seconds)
        {
            // Looks every 0.1 s and notes only changes. Blanks are noted too, so a thing that goes
            // and comes back counts twice, and are dropped at the end. Talk and phone seen
            // together would give "Onephone" and fail the test.
            List<string> seen = [];
            for (float time = 0; time < seconds; time += 0.1f)
            {
                level.Play(0.1f);
                string now = (bubble.ShownInScene ? words.LocalizationKey : "") + (level.Thing("#hud/phone").ShownInScene ? "phone" : "");
                if (now != seen.LastOrDefault("")) seen.Add(now);
            }
            return string.Join(' ', seen.Where(now => now != ""));
        }

        var phone = level.Hub.TaskManager;
        phone.JustShowTask();
        Assert.Equal("phone", Watch(1));
        talk.PlayDialogue(0);
        talk.PlayDialogue(1);
        // Both talks were asked for while the phone was up; they follow it in the order of asking.
        Assert.Equal("phone One Two Three", Watch(14));

        talk.PlayDialogue(0);
        phone.JustShowTask();
        Assert.Equal("One Two phone", Watch(10));

        // The player need not wait, and misses nothing.
        talk.PlayDialogue(0);
        Assert.Equal("One", Watch(0.5f));
        phone.ShowPhoneUp();
        // Raised by the player, the phone cuts in at once, and the talk begins again from its
        // first line.
        Assert.Equal("phone One Two", Watch(12));
    }

    [Fact]
    public void The_phone_stays_up_for_its_time_and_what_is_dragged_goes_past_it()
    {
        level.PlayUntil("#room/clock");
        level.Go(ClockLevel.Way.First(deed => deed.What == "#room/clock"));
        level.Hub.TaskManager.JustShowTask();
        var clock = level.Thing("#room/clock").CanvasAt;
        // The gear must reach the clock while the phone is still up. Invariant keeps a decimal
        // comma of the machine's culture out of the coordinates.
        level.Do(FormattableString.Invariant($"wait 1; see #hud/phone; press #inventory/Gear; release {clock.X},{clock.Y}; wait 0.6; hidden #inventory/Gear; see #hud/phone; wait 5; hidden #hud/phone"));
    }

    [Fact]
    public void A_remark_lies_before_a_game()
    {
        level.Thing("#weights-game").Get<Zeza_Common.PuzzleManager>()!.PuzzleOpen();
        level.Do("wait 0.6; tap #weights-game/decline; wait 0.6");
        level.Hub.ShowAlphaText("Clock_Locked");
        level.Play(0.5f);
        var seen = level.Stage.Sight.Look().ToArray().Select(one => one.Object).ToList();
        // What comes later in the list lies further in front.
        Assert.True(seen.IndexOf(level.Thing("#views/slip")) > seen.IndexOf(level.Thing("#weights")));
    }

    [Fact]
    public void Every_tap_in_a_search_that_meets_nothing_is_a_miss_also_where_something_has_just_been()
    {
        level.Thing("#crate-game").Get<HiddenGameManager>()!.HiddenGameOpen();
        // Taken before the spool is found, for the last tap must hit the place it has left. Two
        // finds cost no eye; that tap costs exactly one, so eye-5 goes and eye-4 stays.
        var at = level.Thing("#chest/spool").CanvasAt;
        level.Do(FormattableString.Invariant($"wait 1; tap #chest/globe-shut; wait 0.5; see #crate-game/eye-5; tap #chest/spool; wait 1; tap {at.X},{at.Y}; wait 0.5; hidden #crate-game/eye-5; see #crate-game/eye-4"));
    }
}
