/*
 * Loses server answers on purpose and checks that a second try neither doubles nor drops anything.
 * The game reaches the Town through the Wire, which BreakAt arms for one named request and Mend
 * makes whole again. Fail wraps that round for a tap that must end in an error message; the other
 * tests arm the wire themselves, because there the player is not told of a failure. After the
 * mending the same step is repeated, and the lists, records or stored documents must look as if it
 * had been done once.
 */
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tests;

public sealed class LostAnswerTests : IDisposable
{
    readonly Town town = new();
    readonly Wire wire;

    /// <summary>
    /// The wire needs the address of the town, and a field initializer cannot read another instance
    /// field, so it is made here.
    /// </summary>
    public LostAnswerTests() => wire = new Wire(town.Address);

    public void Dispose()
    {
        // The wire leads to the town, so it is closed first.
        wire.Dispose();
        town.Dispose();
    }

    /// <summary>Taps, loses the answer, is told so, and has the line back.</summary>
    void Fail(MenuRun run, string request, string taps)
    {
        // An older message still on the screen would satisfy the wait below, and a fetch still
        // under way could run into the break, so both must be over before the wire is armed.
        run.Until(() => !run.Sees("word") && !PlayerIdentity.IsFetchingPlayerInfo);
        wire.BreakAt(request);
        run.Tap(taps);
        run.Until(() => wire.IsBroken && run.Sees("word"));
        run.UntilSaid("Social_Failed");
        wire.Mend();
    }

    static void ReopenMenu(MenuRun run, bool atMap = false)
    {
        // Another scene is opened in between, so that the menu is built anew. mainMenuId has to be
        // set before the menu opens: 1 leads to the map, 0 does not.
        run.Do("open Zeza_396; wait 0.1");
        UtilityData.mainMenuId = atMap ? 1 : 0;
        run.Do("open NewMainMenu; wait 1");
    }

    [Fact]
    public void A_player_is_registered_once_and_deleted_at_the_second_try()
    {
        using var run = town.Play(through: wire, named: false);
        run.Until("first-name");
        run.Do("wait 0.7; type Me");
        Fail(run, "addplayer.php", "first-name/yes");
        // The lost answer has left the game without its registration, so this tap has to go on
        // from there. A second player made by it would show in the list.
        run.Tap("go-rank");
        run.UntilListed("ranks/list", "Me");

        run.Do("key back; wait 0.4");
        Fail(run, "deleteplayer.php", "player-frame profile/delete delete-question/delete");
        run.Tap("profile/delete delete-question/delete");
        run.Until(() => run.Stage.Scenes.Main?.Name == Game.FirstScene);
        Assert.Equal("", run.Id);
    }

    [Fact]
    public void A_request_arrives_once_and_a_friendship_is_made_and_ended_whichever_answer_is_lost()
    {
        string carl = town.Settle("Carl");
        using var run = town.Play(through: wire);
        run.Visit("go-friends", "friends");
        run.Tap("friends/tab-2");
        run.UntilListed("friends/found", "Carl");
        // The same key is tapped three times: the first try breaks at the stored document, the
        // second at the call after it, and the third goes through. Each try may write the request
        // again, yet exactly one document must be there in the end.
        Fail(run, $"ZezaFriendRequest/{carl}/Requests/", "friends/found/key");
        Fail(run, "addfriendrequest.php", "friends/found/key");
        run.Tap("friends/found/key");
        run.UntilSaid("Social_Sent");
        Task<List<CloudDocument>>? arrived = null;
        // The reading is started on the stage's own turn, so the task is still null at first; the
        // pattern below also waits for that.
        run.Stage.Post(() => arrived = CloudDocuments.ReadAll($"ZezaFriendRequest/{carl}/Requests"));
        run.Until(() => arrived is { IsCompletedSuccessfully: true, Result.Count: 1 });

        // Now the other way round: Carl asks, and the answers to accepting him are lost at two
        // different steps.
        town.Request(carl, run.Id);
        run.Tap("friends/tab-3");
        run.UntilListed("friends/asking", "Carl");
        Fail(run, "addfriend.php", "friends/asking/key");
        Fail(run, "updatefriendrequest.php", "friends/asking/key");
        run.Tap("friends/asking/key");
        run.UntilListed("friends/asking", "");
        run.Tap("friends/tab-1");
        run.UntilListed("friends/known", "Carl");

        Fail(run, "removefriend.php", "friends/known/frame other-player/remove");
        run.Do("hidden other-player/remove; key back; wait 0.4");
        run.Tap("friends/known/frame other-player/remove");
        run.Until(() => ZezaUserProfileData.PlayerFriends.Count == 0);
    }

    /// <summary>
    /// With the first request the answer to the invitation itself is lost. With the second the
    /// refresh below already runs into the break, so the invitation meets a line that is dead.
    /// </summary>
    [Theory]
    [InlineData("?add=")]
    [InlineData("getfriends.php")]
    public void An_invitation_pays_once_whether_its_answer_is_lost_or_the_line_was_dead_before(string request)
    {
        using var ada = town.Play(through: wire);
        ada.Until(() => ada.Data.userData.PlayerID != "");
        ada.Data.userData.PlayerID = ""; // as before the server has answered: nobody becomes a friend by it
        LinkShare.NoteInvitation();
        string link = LinkShare.Invitation;
        ada.Stage.Frame();
        ada.Stage.Dispose();

        using var bob = town.Play(through: wire);
        bob.Visit("go-friends", "friends");
        bob.UntilListed("friends/known", "");
        wire.BreakAt(request);
        bob.Tap("friends/known/refresh");
        bob.UntilListed("friends/known", "");
        bob.Tap("friends/keys/add");
        bob.Paste("add-friend/field", link);
        bob.UntilSaid("Social_Invite_Noted");
        // A noted invitation is a promise to try again, so the player must not see an error
        // although the line has broken.
        bob.Until(() => wire.IsBroken && !bob.Sees("word"));
        wire.Mend();
        ReopenMenu(bob);
        // The state 2 is reached only once the noted invitation has gone through, here after the
        // menu has opened again.
        bob.Until(() => bob.Record.InstallThroughLink == 2);
        bob.Stage.Dispose();

        // Now the sender's side loses its answer: the reward is fetched at the start and has to
        // come again when the menu reopens.
        wire.BreakAt("?take=");
        ada.KillAndRestart();
        ada.Until(() => wire.IsBroken);
        ada.Enter(record => record.PlayerSessionCount = 1);
        wire.Mend();
        ReopenMenu(ada);
        ada.Until(() => ReferralManager.OpenIntsallPopUp || ada.Record.referredCount > 0);
        Assert.Equal(25, UtilityData.REFERRAL_GIVE_COINS);
    }

    [Fact]
    public void A_time_whose_report_fails_brings_no_board()
    {
        using var run = town.Play("Ada", through: wire);
        run.Until(() => GamesService.LocalUser is not null && run.Id != "" && !PlayerIdentity.IsFetchingPlayerInfo);
        (run.Record.CurrentLevel, run.Record.CurrentLevelCategory) = (7, Chapter.OfLevel(7)!.Category);
        run.Record.bestTimeCompletions = new BestTimeCompletion?[UtilityData.totalLevels];
        run.Record.bestTimeCompletions[6] = new BestTimeCompletion { bestTimeCompletion = 70 };
        // The break is armed for the board of level 7, so the level must be in the record before
        // the board is asked for.
        wire.BreakAt(LeaderBoardEffect.CurrentBoard!);
        run.Do("open CongratulationPage; wait 3");
        run.Until(() => wire.IsBroken);
        run.Do("wait 1; hidden friends-board");
    }

    /// <summary>
    /// Ada's 3 and Bob's 5 give (3 + 5) / 2 = 4. If Ada's kept rating were lost, the card would
    /// show 5.
    /// </summary>
    [Fact]
    public void Three_stars_and_five_make_four_on_the_card_and_what_a_dead_line_has_kept_goes_out_with_the_next_rating()
    {
        wire.BreakAt("submit_chapter_rating");
        using (var ada = Rate(3))
        {
            ada.Until(() => wire.IsBroken);
            wire.Mend();
            // The second rating is sent for another chapter, so Ada's stars for Zeza21 can reach
            // the server only as the kept ones that go along.
            ada.Record.CurrentLevelCategory = EnumLevelCategory.Zeza2;
            ChapterRatingManager.SubmitRating();
            ada.UntilSent();
        }
        using var bob = Rate(5);
        bob.UntilSent();
        ReopenMenu(bob);
        bob.Record.TempCurrentLevelCategory = EnumLevelCategory.Zeza21;
        bob.Stage.Find.First<MainMenuUpdated>(hiddenToo: true)!.OpenStoryTelling();
        bob.UntilRead("story/t-fact-star", "4");

        // Hands over a running game that has just tapped its stars. The rating may still be on its
        // way, so callers wait for it, and they dispose of the run.
        MenuRun Rate(int stars)
        {
            var run = town.Play(through: wire);
            run.Until(() => run.Id != "" && !PlayerIdentity.IsFetchingPlayerInfo);
            run.Record.CurrentLevelCategory = EnumLevelCategory.Zeza21;
            run.Data.levelData[EnumLevelCategory.Zeza21].LevelCompleted.AsSpan(0, 3).Fill(UtilityData.COMPLETED_STATE); // he has seen enough to judge
            ReopenMenu(run, atMap: true);
            run.Do($"tap rate-{stars}");
            return run;
        }
    }
}
