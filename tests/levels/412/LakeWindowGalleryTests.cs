/*
 * Checks the two galleries of the crawling game by searching their map and by moving the crawler
 * through them. Crawl opens the game and returns its manager, and Place reads where the crawler
 * stands at that moment. The search works on points and triggers alone, while the other tests
 * swipe, tap, skip or reset. Several of them use FirstGallery, the opening moves of the level's
 * own solution, to get into the second one.
 */
using Zeza_Common;
using Zeza_Common.Zeza_Level_412.MiniGame;

namespace Zeza.Tests;

/// <summary>The rules of the two galleries behind the wall.</summary>
public sealed class LakeWindowGalleryTests : LakeWindow
{
    /// <summary>
    /// Opens the game through its manager instead of by the wall in front of it. The wait lets it
    /// come up before the first move.
    /// </summary>
    L17QivMiniManager Crawl()
    {
        Resume(Quarry);
        Do(() => Thing("#galleries-frame").Get<MiniGameManager>()!.MiniGameOpen());
        Do("wait 1.5");
        return The<L17QivMiniManager>("#galleries");
    }

    int Place => The<MovablePiece>("#crawler").CurrentPlace;

    /// <summary>The moves that lead through it.</summary>
    string FirstGallery => string.Join('\n', Solution("#galleries-frame").Take(2));

    [Fact]
    public void Both_galleries_can_be_left_but_not_without_their_keys()
    {
        var game = Crawl();
        for (int stage = 0; stage < game.stages.Count; stage++)
        {
            Assert.True(CanLeave(stage, game.triggerPos));
            // Without its keys the places of a gallery can still be entered, but nothing lifts
            // their blocks, so this proves that the keys are needed and not merely there.
            Assert.False(CanLeave(stage, game.triggerPos.Where(trigger => !trigger.isKey)));
            int below = game.Points[game.playerInitialPos[stage]].down.FirstOrDefault(-1);
            Assert.DoesNotContain(game.triggerPos, trigger => trigger.IsDeadly && trigger.Place == below); // where a tap leads
        }

        bool CanLeave(int stage, IEnumerable<L17MiniTrigger> triggers) =>
            Reaches((Place: game.playerInitialPos[stage], Used: ""), from => Steps(from, triggers.ToList()), state => state.Place == game.finalPos[stage]);

        // The state is the place and the letters of the triggers already met, numbered by their
        // position in the given list. A step is dropped if the way ends or is blocked with no met
        // trigger to free it. A deadly trigger counts as a wall until a met one clears it.
        IEnumerable<(int, string)> Steps((int Place, string Used) from, List<L17MiniTrigger> triggers)
        {
            var used = triggers.Where((_, n) => from.Used.Contains((char)('a' + n))).ToList();
            foreach (var way in AllWays)
            {
                int to = game.Points[from.Place].Towards(way).FirstOrDefault(-1);
                bool shut = game.Blocked.Exists(blocked => blocked.Place == from.Place && blocked.Blocks(way)) && !used.Exists(key => key.unBlockList.Contains(from.Place));
                if (to == -1 || shut) continue;
                int met = triggers.FindIndex(trigger => trigger.Place == to);
                if (met == -1) yield return (to, from.Used);
                else if (!triggers[met].IsDeadly || used.Exists(lever => lever.Clears.Contains(triggers[met].Object)))
                    yield return (to, string.Concat(from.Used.Append((char)('a' + met)).Distinct().Order()));
            }
        }
    }

    [Fact]
    public void A_cracker_sends_back_and_a_key_stays_found_until_then()
    {
        var game = Crawl();
        Do("pace 0.5; swipe #crawler right; swipe #crawler right; swipe #crawler up; swipe #crawler right; swipe #crawler right; tap #crawler; swipe #crawler right; wait 0.5");
        Assert.Equal((23, false), (Place, Thing("#gate-1").Shown));

        Assert.True(Thing("#hud/cover").Shown); // A found key takes its time.
        // The wait lets the cover over the screen go before the next swipes. Then the cracker
        // sends the crawler to the start, and gate and cracker stand there as before, so the key
        // is lost as well.
        Do("wait 2; swipe #crawler left; swipe #crawler left; wait 0.5");
        Assert.True(Thing("#soot").Shown);
        Do("wait 2");
        Assert.Equal((game.playerInitialPos[0], true, true), (Place, Thing("#gate-1").Shown, Thing("#cracker-21").Shown));
    }

    [Fact]
    public void Who_skips_it_sees_the_end_of_the_gallery_that_he_is_in()
    {
        var game = Crawl();
        Do(game.Skip);
        // Only the gate of this gallery opens, and the first stage is still in view.
        Assert.Equal((game.finalPos[0], true, false), (Place, Thing("#stage-1").Shown, Thing("#gate-1").Shown));
    }

    [Theory]
    [InlineData("-300,-180", 19)]
    [InlineData("-440,60", 18)]
    [InlineData("100,-60", 19)]
    public void A_tap_in_the_mine_leads_a_step_that_way(string at, int place)
    {
        Crawl();
        Do($"tap {at}; wait 0.6");
        // Two taps far from each other both lead to 19: a tap gives only the direction, and the
        // crawler goes one step.
        Assert.Equal(place, Place);
    }

    [Fact]
    public void The_dead_ends_are_crossed_out_for_who_has_read_the_slate()
    {
        Crawl();
        Do("hidden #galleries/crosses-1");
        Resume(Quarry);
        LookAt(Quarry, 3);
        Do("tap #zoom-slate/snow; wait 2");
        KillAndOpen();
        // The slate was read before the game was closed, so the crosses must come from the record.
        // Those of the second gallery stay hidden while the first is being played.
        Do(() => Thing("#galleries-frame").Get<MiniGameManager>()!.MiniGameOpen());
        Do("wait 1.5; see #galleries/crosses-1; hidden #galleries/crosses-2");
    }

    [Theory]
    [InlineData("key back")]
    [InlineData("tap #galleries-frame/reset")]
    public void Who_breaks_off_on_his_way_to_a_key_finds_nothing_covered(string end)
    {
        Crawl();
        // Pace 0 lets the next check fall while he is still on his way to the key. Once he has
        // broken off, the arrival must not bring up the cover.
        Do("pace 0.5; swipe #crawler right; swipe #crawler right; swipe #crawler up; swipe #crawler right; swipe #crawler right; tap #crawler; pace 0; swipe #crawler right");
        Assert.False(Thing("#hud/cover").Shown);
        Do($"{end}; wait 0.5");
        Assert.False(Thing("#hud/cover").Shown);
    }

    [Fact]
    public void Who_crawls_into_smoke_hears_no_cracker()
    {
        Crawl();
        Do($"pace 0.6; {FirstGallery}; swipe #crawler right; swipe #crawler down; swipe #crawler right; swipe #crawler up; swipe #crawler right; swipe #crawler down; wait 0.4");
        // Only the file name is compared, because the name of a clip can have a folder before it.
        Assert.Contains("smoke.ogg", Stage.Mixer.Playing.Select(sound => Path.GetFileName(sound.Clip.Name)));
        Do("wait 2.5; see #fog");
        Assert.Equal(30, Place);
    }

    [Fact]
    public void A_reset_begins_the_first_gallery_anew_and_leaves_the_second_as_it_was()
    {
        var game = Crawl();
        Do($"pace 0.6; {FirstGallery}; swipe #crawler right; swipe #crawler down; swipe #crawler left; wait 0.5");
        Assert.Equal((36, false), (Place, Thing("#fog").Shown));
        Do("tap #galleries-frame/reset");
        Assert.Equal((game.playerInitialPos[0], true, true), (Place, Thing("#key-1").Shown, game.CanPlay));
        Do($"wait 1.5; pace 0.6; {FirstGallery}; wait 0.5");
        // He is at 36 again without repeating the three swipes, and the fog is still gone: the
        // second gallery kept both through the reset.
        Assert.Equal((36, false), (Place, Thing("#fog").Shown));
    }
}
