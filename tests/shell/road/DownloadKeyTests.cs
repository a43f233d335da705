/*
 * Drives the download keys of a chapter and its levels through a Traveller and compares what the
 * page shows, what the player's record lists and what DownloadedLevels finds. Each test makes its
 * own Traveller on the shared Depot, plays steps with Do and lets the game run with Until until a
 * state is reached. StallTheThirdLevel gives two of the tests a download that hangs in the middle,
 * so that they can kill or cancel it there.
 */
using Orun_Plix;
using Zeza.Engine;

namespace Zeza.Tests;

[Collection(nameof(Depot))]
public sealed class DownloadKeyTests(Depot depot)
{
    const int Chapter = 21;

    /// <summary>
    /// Assert.Equal compares in order, so this is also the order in which the record must list the
    /// levels of a finished chapter.
    /// </summary>
    static readonly int[] Out = [396, .. Depot.Levels];

    // The third level of the chapter begins to come, and never ends.
    static StubbornServer StallTheThirdLevel(Traveller player)
    {
        var server = new StubbornServer("half a bundle", cut: true, waits: true);
        // The former delegate is kept in a local because the new one calls it for every bundle but
        // 398; read from the property inside the lambda, it would call itself without end.
        var locate = player.Stage.Downloads.Locate;
        player.Stage.Downloads.Locate = bundle => bundle.Contains("398") ? server.Address : locate(bundle);
        player.Do("tap chapter/fetch; wait 0.5; tap ask-download-chapter/yes; wait 0.5");
        // Once the server has been asked, 396 and 397 are finished, and the callers count on that.
        // The server goes to the caller, who has to dispose it.
        player.Until(() => server.Requests == 2);
        return server;
    }

    [Fact]
    public void A_chapter_comes_with_the_levels_that_are_out_and_goes_again()
    {
        using var player = new Traveller(depot);
        player.Do("tap chapter/fetch; wait 0.5; key back; wait 0.5; hidden ask-download-chapter; see chapter/fetch");
        player.Do("tap chapter/fetch; wait 0.5; tap ask-download-chapter/tick-box; key enter"); // which leaves the question before it is deleted
        player.Until(() => player.Sees("chapter/remove"));
        Assert.Equal(Out, player.Record.DownloadedZezaLevels);
        Assert.Equal("1 MB", player.TextOf("chapter/t-size"));

        player.Do("wait 0.5; tap chapter/remove; wait 0.5; tap ask-delete-chapter/yes; wait 0.5; see chapter/fetch; see mark/fetch");
        Assert.DoesNotContain(Out, DownloadedLevels.IsHere);
    }

    [Fact]
    public void A_deleted_level_takes_the_mark_off_its_chapter_and_a_question_can_be_done_without_for_good()
    {
        using var player = new Traveller(depot);
        player.Do(() => AddressableDownloadManager.Instance!.OnStartDownloadZezaChapter(Chapter));
        player.Until(() => player.Sees("chapter/remove"));
        player.Do("tap mark/remove; wait 0.5; tap ask-delete-level/tick-box; tap ask-delete-level/yes; wait 0.5; see mark/fetch; see chapter/fetch");

        // The ticked box has to outlive the kill, so the next removal of 398 shows whether the
        // answer was kept.
        player.KillAndRestart();
        player.Do("tap mark/fetch; wait 0.5; tap ask-download-level/yes; wait 0.5");
        player.Until(() => player.Sees("mark/remove"));
        // No wait stands between the tap and the look: with the question done away with, the tap
        // alone deletes the level.
        player.Do("tap mark/remove; see mark/fetch; hidden ask-delete-level");
        Assert.False(DownloadedLevels.IsHere(398));
    }

    [Fact]
    public void Killed_in_the_third_level_a_chapter_goes_on_at_the_next_start_also_without_focus()
    {
        using var player = new Traveller(depot);
        using (StallTheThirdLevel(player))
        {
            // Two levels are finished and the third stands still, so the ring rests near its
            // middle.
            Assert.InRange(new Finder(player.Stage).Thing("chapter/ring").Get<Picture>()!.Fill, 0.4f, 0.6f);
            // The restart comes while the stalled server is still there, so it is the kill that
            // ends the download and not a broken connection.
            player.KillAndRestart();
        }
        player.Stage.Focus(false);
        // Without focus game time stands still, so the rest of the chapter must come without it.
        Assert.Equal(0, player.Stage.Time.Scale);
        player.Until(() => player.Record.DownloadedZezaChapters.Contains(Chapter));
        Assert.All(Out, level => Assert.True(DownloadedLevels.IsHere(level)));
        Assert.Empty(player.Record.DownloadingZezaLevels.Concat(player.Record.DownloadingZezaChapters));
    }

    [Fact]
    public void A_cancelled_chapter_stays_cancelled_and_no_level_is_left_on_its_way()
    {
        using var player = new Traveller(depot);
        using var server = StallTheThirdLevel(player);
        player.Do("tap chapter/cancel; see chapter/fetch; see mark/dial");
        player.Do(player.Data.SaveGameData); // as the next thing that the player does
        player.KillAndRestart();
        player.Do("see chapter/fetch; see mark/fetch");
        // The exact list says two things: the finished levels stay, and 398, which was on its way,
        // was not taken up again after the restart.
        Assert.Equal([396, 397], player.Record.DownloadedZezaLevels);
    }

    [Fact]
    public void A_chapter_counts_a_level_that_was_on_its_way_already()
    {
        using var player = new Traveller(depot);
        player.Do(() =>
        {
            // Both starts happen in one action, so the chapter meets 396 still on its way. If it
            // didn't count that level, it would never be complete and the wait below would fail.
            AddressableDownloadManager.Instance!.OnStartDownloadZezaLevel(Chapter, 396, false);
            AddressableDownloadManager.Instance.OnStartDownloadZezaChapter(Chapter);
        });
        player.Until(() => player.Record.DownloadedZezaChapters.Contains(Chapter));
    }

    [Fact]
    public void A_level_that_came_by_itself_can_be_removed_before_it_is_played()
    {
        using var player = new Traveller(depot);
        player.Enter(397);
        // Nobody asks for 398 here; it comes because 397 has been entered.
        player.Until(() => player.Record.DownloadedZezaLevels.Contains(398));
        player.Do("open Porch; wait 0.1; see mark/here; tap mark/remove; wait 0.5; tap ask-delete-level/yes; wait 0.5; see mark/fetch");
    }

    [Fact]
    public void A_download_that_fails_is_offered_again_without_a_word()
    {
        using var player = new Traveller(depot, null, Traveller.Dead, Traveller.Dead);
        player.Do(() => AddressableDownloadManager.Instance!.OnStartDownloadZezaLevel(Chapter, 398, bLog: true));
        player.Until(() => player.Sees("mark/fetch"));
        player.Do(() => AddressableDownloadManager.Instance!.OnStartDownloadZezaChapter(Chapter));
        player.Until(() => player.Sees("chapter/fetch"));
        player.Do("wait 0.5; hidden no-internet");
    }
}
