/*
 * Plays the level "Midnight" through ClockLevel and checks what lies beside its main way: answers
 * to idle taps, small games, hints, skips, prices, the store and the pages. Most tests let
 * PlayUntil do the deeds before a named one and then run a line of steps, in which "see", "hidden"
 * and "text" are the checks. Pay runs such a line and compares the coins before and after. xUnit
 * makes a new object for each test case, so each starts with a level of its own.
 */
using Orun_Plix;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>What a level offers besides its tasks, and what it sells.</summary>
public sealed class BesideTheWayTests : IDisposable
{
    readonly ClockLevel level = new();

    public void Dispose() => level.Dispose();

    /// <summary>
    /// The key of the text is compared rather than its words, so a new wording or another language
    /// doesn't break a test.
    /// </summary>
    string Said => level.Hub.AlphaTextManager!.AlphaText.LocalizationKey;
    int Coins => level.Wallet.GetGoldCoinCount();

    [Fact]
    public void Things_that_only_the_scene_knows_answer()
    {
        level.Do("tap #room/cat; wait 0.5; tap #question/second; wait 1; hidden #question/first; tap #room/cat; wait 0.5; tap #question/first; wait 0.1");
        Assert.Equal("Clock_Purrs", Said);
        level.Do("wait 1; tap #room/bird; wait 1.2; text #scribbles \"1\"; hidden #room/bird");

        level.PlayUntil("#room/door");
        // The cat answers but doesn't take the key: it is still in the bar and the door is still
        // shut.
        level.Do("drag #inventory/Key #room/cat; wait 2; see #inventory/Key; see #room/door");
        Assert.Equal("Clock_Cat_Key", Said);

        // PlayUntil goes on from the deed it stopped at, so calls within one test must name deeds
        // in the order of ClockLevel.Way.
        level.PlayUntil("#yard/buckets");
        // The stone stays when it is dropped on the house and is gone when it is dropped on the
        // well.
        level.Do("tap #room/way; wait 0.6; drag #stone #yard/house; wait 0.3; see #stone; drag #stone #yard/well; wait 0.1; hidden #stone");
        Assert.Equal("Clock_Splash", Said);
        level.Do("tap #yard/well; wait 0.6; drag #bag/Coin #yard/well; wait 0.1; hidden #bag/Coin; wait 1; see #inventory/Key");
        Assert.Equal("Clock_Wish", Said);

        level.PlayUntil("#chest/spool");
        level.Do("tap #silver-coin; wait 1; hidden #silver-coin");
        Assert.Equal(1, level.Wallet.GetSilverCoinCount());
    }

    /// <summary>
    /// The tap goes to a bare point and not to a named thing, because what matters is what lies
    /// under the tag there. The desk's view opens only if the tag lets the tap through.
    /// </summary>
    [Fact]
    public void What_lies_under_the_tag_of_a_scribble_can_be_tapped() =>
        level.Do("tap #room/bird; wait 1.2; see #scribbles/tag; tap -441,-18; wait 0.6; see #desk-view");

    [Fact]
    public void Differences_once_found_stay_found_and_leave_the_phone()
    {
        const string Phone = "tap #hud/phone-up; wait 0.6; ";
        // The first try finds only the fish and is left to run for 30 seconds, until the offer to
        // play again is seen. In the second try the fish is tapped once more, together with the
        // other two.
        level.Do(Phone + "tap #hud/to-differences; tap #hud/play; wait 0.6; tap #first-yard/fish; wait 30; see #twins/again; tap #twins/again; wait 1.1; tap #first-yard/fish; tap #first-yard/well; tap #second-yard/crate; wait 1.1; hidden #two-yards");
        level.KillAndOpen();
        level.Do(Phone + "see #hud/t-task; hidden #hud/to-differences");
    }

    [Fact]
    public void A_thing_of_a_later_group_stays_and_is_no_miss_unlike_the_bare_chest()
    {
        level.PlayUntil("#chest/spool");
        // The mirror belongs to a later deed than the spool, so tapping it shows no miss and
        // leaves eye-5 in place. The tap on the bare chest shows the miss, and then eye-5 goes.
        level.Do("""tap #to-crate; wait 0.4; tap #chest/mirror; wait 0.4; hidden #crate-game/miss; see #crate-game/eye-5; see #chest/mirror; tap #chest; wait 0.2; see #crate-game/miss; wait 0.2; hidden #crate-game/eye-5; wait 0.8; hidden #crate-game/miss""");
    }

    // The coins that are left after each step.
    void Pay(string steps, int price)
    {
        // Only the steps handed in are measured. A price below zero means coins won: with -50 the
        // player must have 50 more afterwards.
        int before = Coins;
        level.Do(steps);
        Assert.True(Coins == before - price, $"{steps}: {before - Coins} coins were paid");
    }

    [Fact]
    public void Everything_is_paid_for_once()
    {
        // Without tickets whatever is taken comes out of the coins, which are what Pay counts.
        DataManager.Instance.gameData.SetTickets(0);
        // The prices below add up to 50 coins, and 5 come back with the last step, so 100 are
        // enough for the whole way.
        level.Wallet.BaseDataManager!.AddGoldCoinCount(100, 0);
        level.Play(0.1f);
        level.PlayUntil("#lock/try");
        Pay("tap #room/safe; wait 0.6; tap #lock-keys/free-hint; wait 0.3; see #note-again; tap #clues/close", 0);
        Pay("tap #lock-keys/skip; wait 0.4; tap #game/yes; wait 2; see #room/key; hidden #view-safe", 5);
        Pay("tap #room/key; wait 3", 0);
        Pay("tap #hud/hint; wait 0.4; tap #game/no; wait 0.4; hidden #hints/pointer", 0);
        // The box is ticked before the yes, so the hints after this one show their pointer without
        // asking.
        Pay("tap #hud/hint; wait 0.4; tap #game/tick-box; tap #game/yes; wait 0.4; see #hints/pointer; wait 5", 5); // the hand is seen to its end
        Pay("tap #hud/hint; wait 0.4; see #hints/pointer", 0);
        level.KillAndOpen();
        // The same hint is still free after a restart, so the payment must have been saved.
        Pay("tap #hud/hint; wait 0.4; see #hints/pointer; wait 5", 0);
        Pay("drag #inventory/Key #room/door; wait 8; tap #room/way; wait 0.6", 0);

        Pay("tap #yard/buckets; tap #pond/left; wait 0.4; tap #frog-game/more; wait 0.4; hidden #frog-game/more", 5);
        Pay("tap #pond/left; wait 0.4; tap #frog-game/poster; wait 0.4; hidden #frog-game/more", 0);
        Pay("tap #frog-game/skip; wait 0.4; tap #game/yes; wait 2; see #to-crate", 10);
        Assert.False(level.Thing("#frog-game/paid-hint").Get<Button>()!.Interactable);
        Pay("tap #to-crate; wait 0.4; text #crate-game/t-hint-price -5; tap #crate-game/hint; wait 0.4; see #crate-game/pointer", 5);
        Pay("tap #crate-game/hint; wait 0.4; see #crate-game/pointer", 0);
        Pay("tap #crate-game/skip; wait 0.4; tap #game/yes; wait 0.4; tap #crate-game/take; wait 3; see #inventory/Gear", 10);

        Pay("tap #yard/house; wait 0.6; drag #inventory/Gear #room/clock; wait 0.6; tap #to-weights; wait 0.6; see #weights-game/video; tap #weights-game/accept; wait 0.4", 5);
        Pay("tap #weights-game/paid-hint; wait 0.4; see #weights-game/paid; tap #weights-game/help/close", 5); // it doesn't ask any more, like the lamp
        Pay("tap #weights-game/paid-hint; wait 0.4; see #weights-game/paid; tap #weights-game/help/close", 0);
        Pay("tap #weights/sun; tap #weights/moon; tap #weights/star; wait 8", -5); // quicker than the clock
    }

    /// <summary>
    /// Five coins are enough for the price of 5. With four coins the price is 2 skips if the player
    /// has them, and with a single skip it is 5 coins again.
    /// </summary>
    [Theory]
    [InlineData(5, 2, "-5")]
    [InlineData(4, 2, "-2")]
    [InlineData(4, 1, "-5")]
    public void A_key_and_its_question_tell_what_a_yes_takes(int gold, int skips, string price)
    {
        level.PlayUntil("#lock/try");
        DataManager.Instance.gameData.SetTickets(skips);
        DataManager.Instance.gameData.GoldCoinCount = gold;
        // The amounts are set directly, so the event is raised by hand to make the display follow
        // before the price is read.
        DataManager.Instance.OnUIUpdate.Raise();
        // The key shows the price with its minus, the question without it, so "-2" is looked for
        // as "2".
        level.Do($"tap #room/safe; wait 0.6; text #lock-keys/t-skip-price {price}; tap #lock-keys/skip; wait 0.4; text #game/question/t-price {price[1..]}");
    }

    [Fact]
    public void What_is_tapped_or_pulled_while_something_moves_does_nothing_also_later()
    {
        level.PlayUntil("#room/door");
        var player = new Headless(level.Stage);
        Vec PlaceOf(string thing) => level.Thing(thing).CanvasAt;
        // The cover is put up by hand in place of a real animation and taken away after both
        // moves. The wait of two seconds gives a late effect the time to show.
        level.Hub.SetAnimationCanvasState(true);
        player.Drag(PlaceOf("#inventory/Key"), () => PlaceOf("#room/door"));
        player.Tap(PlaceOf("#room/desk"));
        level.Hub.SetAnimationCanvasState(false);
        level.Do("wait 2; see #inventory/Key; see #room/door; hidden #desk-view");
    }

    [Fact]
    public void The_second_half_of_a_double_tap_asks_for_no_hint()
    {
        var lantern = level.Thing("#hud/hint").CanvasAt;
        // The lid lies above the lantern and hides itself when it is clicked, so the first tap
        // takes it away and the second, at the same point, meets the lantern.
        var lid = new SceneObject(level.Hub.Object.Scene, "lid") { At = lantern, Size = new(80, 80), Order = 200 };
        lid.Add<Canvas>();
        lid.Add<Picture>();
        lid.Add<Button>().OnClick.Add(lid.Hide);
        // The comma parts X from Y in a step, so the numbers must be written with a decimal point
        // whatever the culture of the machine.
        void Tap() => level.Do(FormattableString.Invariant($"tap {lantern.X},{lantern.Y}; wait 0.05"));
        Tap();
        Tap();
        level.Do("wait 1; hidden #hints/pointer; hidden #game/yes");
        Assert.False(lid.Shown);
        Tap();
        level.Do("wait 1; see #game/yes");
    }

    [Fact]
    public void A_page_from_the_bar_takes_the_place_of_the_close_up()
    {
        level.PlayUntil("#lock/try");
        // Closing the page must not bring the lock back, so both are looked for at the end.
        level.Do("tap #room/safe; wait 1; tap #inventory/Note; wait 1; see #note-view; hidden #lock; tap #views/inner-close; wait 0.5; hidden #note-view; hidden #lock");
    }

    [Fact]
    public void The_pages_of_the_level_lead_away_and_back()
    {
        level.PlayUntil("#desk-top/note");
        level.Do("""tap #hud/settings; wait 0.4; tap #game/home; wait 0.3; scene "Zeza Main Menu"; tap #play; wait 0.3; tap #room/desk; wait 0.6; tap #desk-top/note; wait 4; see #inventory/Note""");

        Pay("tap #hud/settings; wait 0.4; tap #game/store; wait 0.4; tap #game/some; tap #game/close; wait 1", -50);
        level.Do($"text #hud/t-gold \"{Coins}\"");

        // The note was taken above, so its absence from the bar, together with the letter, shows
        // that the level has begun anew.
        level.Do("tap #hud/settings; wait 0.4; tap #game/again; tap #game/settings/close; wait 0.8; see #hud/letter; hidden #inventory/Note; tap #hud/letter/close; wait 1; tap #speech/skip; wait 2");

        // A level is left out for five skips; who has fewer is led to the store.
        level.Do("tap #hud/settings; wait 0.4; tap #game/skip; wait 0.4; tap #game/yes; wait 0.4; tap #game/yes; wait 0.4; see #game/some; tap #game/store/close; wait 0.4");
        // With five skips in hand the same question now leads to the main menu and not to the
        // store.
        level.Wallet.BaseDataManager!.AddSkipCount(5, 0);
        level.Do("""wait 0.1; tap #game/skip; wait 0.4; tap #game/yes; wait 0.4; scene "Zeza Main Menu" """);
    }
}
