/*
 * Plays the parts of the menu that depend on a server or a network: the social keys, gifts and
 * challenges from friends, the board, the achievements and the downloads of small games. Most
 * tests prepare the server or the record first, then call Enter, since the menu acts on what it
 * finds when it opens. Where the page itself doesn't matter, Overhear replaces it and only notes
 * its name, so that a test can compare the order of openings. The last test needs no menu and
 * hands a version feed straight to its parser.
 */
using System.Text.Json.Nodes;
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tests;

public class ServedMenuTests(ServedGames served) : IClassFixture<ServedGames>
{
    /// <summary>Stands in for the pages of other players, and notes which were opened.</summary>
    static List<string> Overhear(MenuRun run)
    {
        // Call this before Enter: the replacements are made while the menu is built, so a menu
        // that is already open keeps its own pages.
        var opened = new List<string>();
        run.OnMenuBuilt = menu =>
        {
            var social = menu.Objects().Select(thing => thing.Get<SocialPages>()).OfType<SocialPages>().Single();
            (social.ShowUserFriendsPage, social.OnClickChallengeButton, social.CheckOnPlayerNotCreated) =
                (Noting("friends"), Noting("challenges"), new());
            // Plays a registration that succeeds at once: it notes itself and then runs the action
            // that was waiting for it.
            social.CheckOnPlayerNotCreated.Add(open =>
            {
                opened.Add("registered");
                open();
            });
        };
        return opened;

        SceneEvent Noting(string page)
        {
            var opens = new SceneEvent();
            opens.Bind(new BoundCall(page, _ => opened.Add(page)));
            return opens;
        }
    }

    [Fact]
    public void A_social_button_wants_a_network_and_registers_the_player_first()
    {
        using var run = new MenuRun();
        var opened = Overhear(run);
        // Enter has returned by then, so the network is missing only once the menu is there.
        run.Enter().Stage.Device.Offline = true;
        run.Tap("go-friends");
        run.Do("see no-internet; key back; wait 0.4");
        // Not even "registered" may be noted: the network is asked for before the player is
        // registered.
        Assert.Empty(opened);
        run.Stage.Device.Offline = false;
        run.Tap("go-friends");
        Assert.Equal(["registered", "friends"], opened);
    }

    [Fact]
    public void Who_has_no_friend_yet_finds_all_keys_for_friends_and_behind_each_its_page()
    {
        LoggedErrors.AllowOutage();
        using var run = new MenuRun(served.Address);
        // Entering without a network leaves the registration to the tap on go-friends.
        run.Stage.Device.Offline = true;
        run.Enter().Stage.Device.Offline = false;
        run.Tap("go-friends"); // registers him, and opens only for who is registered already
        run.Until(() => run.Data.userData.PlayerID != "");
        run.Do("wait 0.5; hidden friends");
        // Five keys, but four pages: without a friend there is nobody to chat with, so go-chat
        // must lead to the friends as well.
        foreach (var (key, page) in new[] { ("friends", "friends"), ("chat", "friends"), ("challenge", "challenges"), ("borrow", "sharing/asking"), ("donate", "sharing/giving") })
        {
            run.Tap($"go-{key}");
            run.Until(page);
            run.Do("wait 0.5; key back; wait 0.6; key back; wait 0.6");
        }
    }

    [Theory] // a message that brought the player goes before all that waits
    [InlineData("", "store challenges")]
    [InlineData("FriendAdded", "friends")]
    public void What_friends_have_sent_is_shown_one_after_the_other(string message, string pages)
    {
        using var run = new MenuRun(served.Address);
        var opened = Overhear(run);
        // The player is made in the database first, because the gift and the challenge need an ID
        // to be addressed to. The game is then given the same ID.
        var added = PlayerDatabase.AddPlayer("", "Ada");
        run.Until(() => added.Done);
        (run.Data.userData.PlayerID, UtilityData.NotificationType) = (added.Text, message);
        var gift = new SharingManager().CreateShare(added.Text, new SharingData { value = 5, type = "Gold Coin", senderId = "78" });
        var challenge = CloudDocuments.Set($"ZezaPlayerChallenges/{added.Text}/Challenges/a", new JsonObject { ["ChallengeID"] = "a" });
        // Both must have arrived before the menu opens and looks for what waits.
        run.Until(() => gift.IsCompleted && challenge.IsCompleted);
        run.Enter();
        if (message == "")
        {
            run.Until("store");
            run.Do("wait 3");
            // The store is the real page and doesn't note itself. Added by hand while it is open,
            // it comes before the challenges, which are expected once it has closed.
            opened.Add("store");
            run.Do("see sharing/gifts; key back; wait 0.25; hidden store"); // it goes with the page that was opened in it
        }
        // Waits for as many pages as are expected. The further 3 seconds below give one too many
        // the time to appear, which the comparison would then catch.
        run.Until(() => opened.Count >= pages.Split(' ').Length, pages);
        run.Stage.PlayUntilSent();
        run.Do("wait 3; hidden store");
        Assert.Equal(pages, string.Join(' ', opened));
        // The gift was shown or passed over but not accepted, so it must still be counted.
        run.Do("tap desk-page/settings; wait 0.5; text radio/gift-count 1; hidden radio/ask-count");
    }

    [Fact]
    public void The_board_opens_after_the_sign_in_that_it_asked_for_and_a_list_that_failed_is_asked_for_again()
    {
        LoggedErrors.AllowOutage();
        using var run = new MenuRun(served.Address);
        // Enter sets a session count of 2 first and then runs this, so the 1 is what the menu
        // finds.
        run.Enter(record => record.PlayerSessionCount = 1).Tap("go-board");
        // Completes the levels at index 0 to 3. The board is searched for a 4 further down.
        Array.Fill(run.Data.levelData[EnumLevelCategory.Zeza21].LevelCompleted, UtilityData.COMPLETED_STATE, 0, 4);
        GDPRScript.Instance!.Answer(false);
        run.Do("key enter");
        run.Until("sign-in/name");
        run.Do("wait 0.4; key back; wait 0.4; see popups; key enter"); // the question stays for who hasn't signed in
        run.Until("sign-in/name");
        run.Do("wait 0.4; type Greta; key enter; key enter");
        // No second tap on go-board: the board must open by itself when the sign-in is done.
        run.Until("leaders/t-rank");
        run.Do("wait 0.4; text leaders/rows \"Greta (you)\"; text leaders/rows 4; key back; wait 0.4; hidden leaders");

        run.Stage.Device.Offline = true;
        run.Tap("go-board");
        // The board stays shut without a network, while the achievements open and offer to try
        // again.
        run.Do("wait 1; hidden leaders; tap go-achievements");
        run.Until("achievements/again");
        (run.Stage.Device.Offline, run.Record.achievementData.allAchievements[46]) = (false, true);
        run.Do("wait 0.4; tap achievements/again");
        run.Until("achievements/check");
        run.Do("text achievements/rows \"Round and Round\"; text achievements/t-remark \"There are no medals for “The Hush of Tollmere”. They jingle too loudly.\"");

        // The remark belongs to the current chapter: Zeza21 has no medals and says so, while for
        // Zeza12 it must be empty when the page opens again.
        run.Record.CurrentLevelCategory = EnumLevelCategory.Zeza12;
        run.Do("key back; wait 0.4; tap go-achievements; wait 0.4; text achievements/t-remark \"\"");
    }

    [Fact]
    public void A_card_downloads_and_deletes_its_own_game_only()
    {
        using var run = new MenuRun(served.Address);
        string games = Directory.CreateDirectory(Path.Combine(served.Content, "quarrytale/earncoingamesnew3")).FullName;
        // The only one of the three games below that is put on the server.
        File.WriteAllBytes(Path.Combine(games, "nine"), new byte[1000]);
        // The second name leads out of the folder for games to a file that MenuRun really writes,
        // yet its card must not show it as downloaded. The third has no file on the server, and
        // its card is to stay hidden.
        run.OnMenuBuilt = menu => menu.Objects().Select(thing => thing.Get<MiniGameCards>()).OfType<MiniGameCards>().Single().Games =
        [
            new() { gameIndex = 15, bundleName = "nine" },
            new() { gameIndex = 16, bundleName = "../settings.json" },
            new() { gameIndex = 17, bundleName = "late" },
        ];
        // Another game's file, which must outlive the removal at the end.
        string other = Path.Combine(Directory.CreateDirectory(run.Data.CustomGames).FullName, "other");
        File.WriteAllText(other, "");
        run.Enter(record => record.miniLevelData.tileMatchNewData[3] = 1);

        var card = run.Get<OfflineGameStatus>("card-15");
        // Scrolls until the card is high enough to be tapped. The limit of 50 turns ends the loop
        // if it never gets there.
        for (int turn = 0; turn < 50 && card.Object.CanvasAt.Y < -150; turn++) run.Do("wheel shelves -1; wait 0.3");
        run.Do("text card-15 1/1000; hidden card-15/here; hidden card-16/here; hidden card-17");
        run.Tap("card-15/fetch");
        // A file of 1000 bytes is still shown as 1 MB, not as 0.
        run.Do("text keep-game \"1 MB\"");
        run.Tap("keep-game/tick-box keep-game/yes");
        run.Until("card-15/here");
        run.Stage.Device.Offline = true;
        // Removing must work without a network and, after the tick above, without the question
        // coming up again.
        run.Do("tap card-15/remove; hidden keep-game; hidden card-15/here; see card-15/fetch");
        // An exact list: "nine" is gone, "other" is left, and no remainder of the download lies
        // beside it.
        Assert.Equal([other], Directory.GetFiles(run.Data.CustomGames));
    }

    /// <summary>
    /// A high number counts when it comes first, but not when it follows a lower one; a version
    /// that is no number must be passed over without an exception.
    /// </summary>
    [Theory]
    [InlineData("<a><version>99999</version></a>", true)]
    [InlineData("<a><version>10000</version><version>99999</version></a>", false)]
    [InlineData("<a><version>soon</version></a>", false)]
    public void A_higher_version_is_noted(string feed, bool noted)
    {
        using var run = new GameRun();
        new PlayStoreUpdate().ParseXML(feed);
        Assert.Equal(noted, run.Data.gameData.ischeckUpdate);
    }
}
