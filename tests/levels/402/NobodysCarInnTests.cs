/*
 * Plays the cabinet, road, car and guest-book games as scripts of pointer steps and checks the
 * keys or objects they leave behind. Each test brings the level up at the inn, by OpenPuzzle or
 * Resume, and hands Do its steps parted by semicolons. The cabinet's steps are not written down:
 * ShortestWay searches for them in a model of the rules and Push plays them. The road's scripts
 * depend on their order.
 */
using Zeza.Engine;
using Zeza_Common;
using Zeza_Common.Zeza_Level_402.Puzzle2;

namespace Zeza.Tests;

/// <summary>The rules of the games in the Moor Inn's reception.</summary>
public sealed class NobodysCarInnTests : NobodysCar
{
    // Turns of the road's tile, each with the time that its drive takes.
    const string RightShort = "press -60,2; move 10,-17; wait 0.3; release 40,-60; wait 2";
    /// <summary>
    /// Starts and ends where RightShort does, but passes -160,-60 and -60,-122 on the way, so
    /// either of the two can stand before UpLong.
    /// </summary>
    const string RightLong = "press -60,2; move -160,-60; move -60,-122; wait 0.3; release 40,-60; wait 2";
    const string UpLong = "press 40,-60; move -60,-122; move -160,-60; wait 0.3; release -60,2; wait 2.5";
    const string LeftShort = "press -60,2; move -130,-17; wait 0.3; release -160,-60; wait 4.5";
    const string DownLong = "press -160,-60; move -60,2; move 40,-60; wait 0.3; release -60,-122; wait 6";
    /// <summary>
    /// Each turn presses where the one before let go: 40,-60, then -60,2, then -160,-60. Changing
    /// one end point breaks the turn after it.
    /// </summary>
    const string WholeRoad = $"{RightShort}; {UpLong}; {LeftShort}; {DownLong}";

    L7_P2_Manager Cabinet => The<L7_P2_Manager>("#keys");

    void OpenPuzzle(string frame)
    {
        Resume(Inn);
        The<PuzzleManager>(frame).PuzzleOpen();
        Do("wait 1");
    }

    void Push(params IEnumerable<SwipeDirection> ways)
    {
        // The axis picks the handle: Up becomes "swipe #keys/upright up; wait 0.7" and Left
        // becomes "swipe #keys/across left; wait 0.7".
        foreach (var way in ways)
            Do($"swipe #keys/{(way is SwipeDirection.Up or SwipeDirection.Down ? "upright" : "across")} {way.ToString().ToLowerInvariant()}; wait 0.7");
    }

    [Fact]
    public void A_search_finds_a_way_through_the_cabinet_and_the_cabinet_takes_it()
    {
        OpenPuzzle("#cabinet-frame");
        var way = ShortestWay(Cabinet);
        Assert.Equal(9, way.Length); // more than about twelve are too many to plan
        Push(way);
        Do("wait 3");
        Assert.True(IsSaved("Bg4_puzzle1open"));
    }

    /// <summary>
    /// Searches breadth first over the places of all keys, so the first state that equals the homes
    /// took the fewest pushes. It moves nothing in the cabinet, and gives an empty way if there is
    /// none.
    /// </summary>
    static SwipeDirection[] ShortestWay(L7_P2_Manager cabinet)
    {
        int[] homes = [.. cabinet.PieceScript.Select(key => key.WinIndex)];
        var seen = new HashSet<string>();
        var open = new Queue<(int[] Places, SwipeDirection[] Way)>([([.. cabinet.PieceScript.Select(key => key.OriginalPlace)], [])]);
        while (open.TryDequeue(out var state))
        {
            if (state.Places.SequenceEqual(homes)) return state.Way;
            foreach (var push in AllWays)
            {
                int[] places = [.. state.Places];
                int Ahead(int key) => cabinet.Points[places[key]].Towards(push).FirstOrDefault(-1);
                var keys = Enumerable.Range(0, places.Length).ToArray();
                // Keys that stand in another's way go first, Union adds the rest, and ToArray
                // fixes the order before places changes. With key 0 behind 1 behind 2 the order is
                // 1, 2, 0: key 1 is still blocked, 2 moves if it has room, and 0 is blocked by 1.
                // A key that is home stays.
                foreach (int key in keys.Select(key => Array.IndexOf(places, Ahead(key))).Where(key => key >= 0).Union(keys).ToArray())
                    if (places[key] != homes[key] && Ahead(key) >= 0 && !places.Contains(Ahead(key))) places[key] = Ahead(key);
                // Places seen before are not queued again, which lets the search end; the spaces
                // keep 1 12 apart from 11 2.
                if (seen.Add(string.Join(' ', places))) open.Enqueue((places, [.. state.Way, push]));
            }
        }
        return [];
    }

    [Fact]
    public void A_key_that_passes_its_shadow_stays_there_until_a_reset()
    {
        OpenPuzzle("#cabinet-frame");
        var stone = The<L7_P2_Piece>("#keys/key-stone");
        Push(SwipeDirection.Left, SwipeDirection.Up, SwipeDirection.Down, SwipeDirection.Up);
        Assert.Equal(stone.WinIndex, stone.CurrentPlace);
        Do("see #keys/latch-stone; tap #cabinet-frame/reset; wait 2.5; hidden #keys/latch-stone");
        Push(SwipeDirection.Left);
        // One push to the left lowers the place by one, so the reset has put the key back and also
        // let go of it.
        Assert.Equal(stone.OriginalPlace - 1, stone.CurrentPlace);
    }

    [Fact]
    public void A_handle_takes_no_swipe_across_its_groove()
    {
        OpenPuzzle("#cabinet-frame");
        Do("swipe #keys/upright left; wait 0.7; tap #keys/across; wait 0.7");
        Assert.All(Cabinet.PieceScript, key => Assert.Equal(key.OriginalPlace, key.CurrentPlace));
    }

    [Fact]
    public void The_first_turn_of_the_road_may_go_either_way_round()
    {
        OpenPuzzle("#road-frame");
        Do($"{RightLong}; {UpLong}; {LeftShort}; {DownLong}");
        Assert.True(IsSaved("Bg4_puzz2e1open"));
    }

    [Theory]
    [InlineData("press -60,2; move -130,-17; wait 0.3; release -160,-60", "cow")] // right for a later step
    [InlineData($"{RightShort}; press 40,-60; move 10,-17; wait 0.3; release -60,2", "cow")] // the right rest, from the wrong side
    [InlineData($"{RightShort}; {UpLong}; {LeftShort}; press -160,-60; move -130,-103; wait 0.3; release -60,-122", "bear")]
    public void A_wrong_turn_stops_the_traffic_and_the_road_can_be_driven_again(string turns, string inTheWay)
    {
        OpenPuzzle("#road-frame");
        Do($"{turns}; wait 0.4; see #road/{inTheWay}; wait 2; hidden #road/{inTheWay}; hidden #toy-red");
        Assert.Equal(0, The<Picture>("#tile").Object.Turn);
        Do($"{turns}; wait 0.4; see #road/{inTheWay}; {WholeRoad}"); // without waiting
        Assert.True(IsSaved("Bg4_puzz2e1open"));
    }

    [Fact]
    public void A_flick_of_the_tile_is_no_turn()
    {
        OpenPuzzle("#road-frame");
        // Same start and end as RightShort, but without its middle point and its hold of 0.3
        // before the release.
        Flick(new Vec(-60, 2), new Vec(40, -60));
        Do("wait 0.4; see #road/cow");
    }

    [Theory]
    [InlineData(0.05)]
    [InlineData(1)]
    public void A_reset_during_the_last_turn_or_drive_wins_nothing_and_leaves_the_road_alive(double seconds)
    {
        OpenPuzzle("#road-frame");
        Do($"{RightShort}; {UpLong}; {LeftShort}; press -160,-60; move -60,2; move 40,-60; wait 0.3; release -60,-122");
        // Invariant writes 0.05 with a point under any culture. The 7 seconds outlast DownLong's
        // 6, so a drive that went on after the reset would have ended before the assertion.
        Do(FormattableString.Invariant($"wait {seconds}; tap #road-frame/reset; wait 7; see #lorry"));
        Assert.False(IsSaved("CarsHome"));
        Do(WholeRoad);
        Assert.True(IsSaved("Bg4_puzz2e1open"));
    }

    [Fact]
    public void Every_cover_answers_the_key_and_only_her_car_ends_the_game()
    {
        Resume(Inn);
        The<MiniGameManager>("#cars-frame").MiniGameOpen();
        var place = Thing("#her-key").At;
        Do("wait 1; drag #her-key 0,250; wait 1");
        Assert.Equal(place, Thing("#her-key").At);
        Do("drag #her-key -280,-80; wait 3; see #park/sheep; hidden #park/car");
        Do("tap #cars-frame/reset; wait 2.5; hidden #park/sheep; see #park/cover-2");
        Assert.False(IsSaved("CarCoughed"));
        Do("drag #her-key 150,-80; wait 0.5; see #park/car; wait #talk");
        Assert.True(IsSaved("2 Started"));
    }

    [Fact]
    public void Only_a_look_at_the_seventh_page_solves_the_guest_book()
    {
        Resume(Inn);
        Hub.InnerPanelManager.OpenNewInnerPanel(3);
        Do("wait 1; tap #panel-book/strap; wait 1.5; show #panel-book/glass");
        for (int page = 0; page < 6; page++) Do("tap #panel-book/glass; wait 0.5; tap #panel-book/next; wait 0.5");
        Do("see #panel-book/page-6");
        Assert.False(IsSaved("BookRead"));
        // Six turns led from page 0 to page 6; two more pass the end to page 0 and page 1. The
        // five turns further down lead from there to page 6 again.
        Do("tap #panel-book/next; tap #panel-book/next; see #panel-book/page-1"); // as fast as one can
        Do("tap #panel-book/glass; wait 1");
        Hub.ShowAlphaText("L402_Ready");
        Do("wait 8; tap #panel-book/glass; wait 0.5"); // a second look at the same clue
        Assert.Equal("L402_Book_1", Remark);
        for (int page = 1; page < 6; page++) Do("tap #panel-book/next");
        Do("tap #panel-book/glass; wait #talk");
        Assert.True(IsSaved("3 Started"));
    }
}
