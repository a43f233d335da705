/*
 * Plays the start of Zeza_396 as a newcomer would, with taps, drags and waits written as step
 * strings. The constructor skips the talk and waits until the luggage tag and the phone have come,
 * so each test begins in a room ready for play. The constants are stretches of that play to be
 * strung together: cord and magnet must be taken before Tie, and TakeTackle picks up what Tie has
 * made.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>The first minutes of the first level, for somebody who has never played it and asks for no hint.</summary>
public sealed class PleaseHurryCellarTests : IDisposable
{
    /// <summary>
    /// Ends with the back key, as TakeMagnet and TakeKey do, so the next stretch starts from the
    /// room again.
    /// </summary>
    const string TakeCord = "tap #bg0/table; wait 1; tap #zoom-table/drawer; wait 1; tap #zoom-table/cord; wait 6; key back; wait 0.6";
    const string TakeMagnet = "tap #bg0/cabinet-closed; wait 1; tap #zoom-lock/magnet; wait 4; key back; wait 0.6";
    const string Tie = "tap #inventory/Cord; wait 2; drag #inventory/Magnet #panel-cord/cord; wait 3", TakeTackle = "tap #tackle; wait 6";
    const string TakeKey = "tap #bg0/cage; wait 2; tap #zoom-cage/key; wait 6; key back; wait 0.6";

    readonly GameRun run = new();

    public PleaseHurryCellarTests()
    {
        new Headless(run.Stage).Open("Zeza_396");
        Do("wait #talk/skip; wait 0.5; tap #talk/skip; wait #luggage-tag; wait #hud/phone; wait 7");
    }

    public void Dispose() => run.Dispose();

    BaseLevelManager Hub => run.Stage.Find.First<BaseLevelManager>()!;

    void Do(string steps) => new Steps(new Headless(run.Stage)).Do(steps);

    [Theory]
    [InlineData("wait 6; see #luggage-tag; wait 3; hidden #luggage-tag")]
    [InlineData("wait 1; tap 0,0; wait 1; hidden #luggage-tag")]
    public void The_first_tag_stays_as_long_as_it_takes_to_read_and_goes_at_a_tap(string steps)
    {
        // Needs a run of its own, because the constructor has already waited past the tag in the
        // shared one.
        using var another = new GameRun();
        new Headless(another.Stage).Open("Zeza_396");
        new Steps(new Headless(another.Stage)).Do($"wait #talk/skip; wait 0.5; tap #talk/skip; wait #luggage-tag; {steps}; wait #hud/phone");
    }

    [Fact]
    public void What_was_made_on_the_mat_is_taken_by_a_tap()
    {
        // Five seconds after tying, the view is still open and the cord still on the bar; only the
        // tap below turns them into the new item.
        Do($"{TakeCord}; {TakeMagnet}; tap #inventory/Cord; wait 2; drag #inventory/Magnet #panel-cord/cord; wait 5; see #view-cord; see #inventory/Cord");
        Do("tap #tackle; wait 4; hidden #view-cord; hidden #inventory/Cord; see \"#inventory/Magnet on a cord\"");
    }

    [Fact]
    public void A_tap_beside_a_view_closes_it_unless_a_begun_game_would_be_lost()
    {
        const string Beside = "tap -590,0; wait 1";
        Do($"tap #bg0/table; wait 1; {Beside}; hidden #view-table; {TakeCord}; {TakeMagnet}; tap #inventory/Cord; wait 1; {Beside}; hidden #view-cord");
        // Untouched, the lock view closes at a tap beside it. Once a token has been moved the same
        // tap must leave it open, and only the back key closes it.
        Do($"tap #bg0/cabinet-closed; wait 1; {Beside}; hidden #view-lock; tap #bg0/cabinet-closed; wait 1; swipe #zoom-lock/token-star up; wait 1; {Beside}; see #view-lock");
        Do("key back; wait 1; hidden #view-lock");
    }

    [Fact]
    public void The_hand_of_a_hint_carries_what_is_to_be_dragged()
    {
        Hub.BaseHintManager!.HintClueObjects.ForEach(clue => clue.IsShown = true); // None asks to be paid for.
        Do($"{TakeCord}; {TakeMagnet}; tap #inventory/Cord; wait 2; tap #hud/hint; wait 1; see #hints/carried");
        Assert.Equal(Hub.InventoryObjectManager.FindInventoryObject(1)!.Sprite, new Finder(run.Stage).Thing("hints/carried").Get<Picture>()!.Image);
    }

    [Fact]
    public void Who_taps_a_thing_and_then_its_place_is_shown_the_drag_until_he_has_dragged_one_into_the_scene()
    {
        const string TapBoth = "tap \"#inventory/Magnet on a cord\"; wait 0.5; tap #bg0/drain; wait 1; tap #zoom-drain/regulator-deep; wait 0.5";
        // Here the place is tapped without the thing first, so no hand may show.
        Do($"{TakeCord}; {TakeMagnet}; {Tie}; {TakeTackle}; tap #bg0/drain; wait 1; tap #zoom-drain/regulator-deep; wait 0.5; hidden #hints/hand; key back; wait 3");
        // The hand comes for thing and place together. The drag on to the coal is enough to show
        // that the player knows how, so the same taps bring no hand afterwards.
        Do($"{TapBoth}; see #hints/hand; see #hints/carried; key back; wait 3; drag \"#inventory/Magnet on a cord\" #bg0/coal; wait 3");
        Do($"{TapBoth}; hidden #hints/hand");
    }

    [Fact]
    public void Whatever_is_tried_is_answered()
    {
        Do($"{TakeCord}; {TakeMagnet}");
        // The rows run in one game and build on each other: the fifth ties magnet and cord, the
        // sixth takes the result and the small key, and the seventh uses that key. They can't be
        // reordered.
        foreach (var (tried, said) in new[]
        {
            ("drag #inventory/Magnet #bg0/drain", "L396_Magnet_Short"),
            ("drag #inventory/Cord #bg0/drain", "L396_Cord_Drain"),
            ("drag #inventory/Magnet #bg0/coal", "Level_No_Thought"),
            ("drag #inventory/Magnet #inventory/Cord", "Level_Closer"),
            ($"{Tie}; key back; wait 1; drag #inventory/Cord #bg0/drain", "Level_Not_Yet"),
            ($"tap #inventory/Cord; wait 2; {TakeTackle}; {TakeKey}; drag \"#inventory/Small key\" \"#inventory/Magnet on a cord\"", "Level_No_Pair"),
            ("drag \"#inventory/Small key\" #bg0/cabinet-closed", "L396_Other_Lock"),
        })
        {
            Do($"{tried}; wait 0.5");
            // The step is part of both tuples so that a failure names it.
            Assert.Equal((tried, said), (tried, Hub.AlphaTextManager!.AlphaText.LocalizationKey));
        }
    }
}
