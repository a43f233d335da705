/*
 * Takes the texts that the game hands to its share window and feeds them to another player's game,
 * or to the code that reads them. One player shares through Share, a second pastes the link or
 * processes its code, and the outcome shows in friend lists, in the sender's reward or in
 * InstallThroughLink. The last two tests add the server's address and its word, which an
 * invitation carries when OpenServer is set. Where the sender is to be paid, the receiver plays
 * inside the sender's KillAndRestart, so that the next start finds the reward.
 */
using Orun_Plix;
using UTF;
using Zeza.Engine;
using Zeza.Server;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>What players hand to others outside of the game, and what it does there.</summary>
public sealed class SharedLinkTests : IDisposable
{
    readonly Town town = new();

    public void Dispose() => town.Dispose();

    /// <summary>
    /// Takes one or more keys, parted by spaces and tapped in order, and waits for the window
    /// before it reads the message. The window is left open.
    /// </summary>
    static string Share(MenuRun run, string key)
    {
        run.Tap(key);
        run.Until(() => run.Stage.Find.First<ShareWindow>() is not null);
        return run.Stage.Find.First<ShareWindow>()!.Message;
    }

    [Theory]
    [InlineData("friends/keys/add", "add-friend/other")]
    [InlineData("friends/keys/invite", "invitation/friend-link")]
    public void A_friends_link_makes_a_friend_of_whoever_pastes_it(string way, string key)
    {
        string link;
        // The name is set before the game starts, since Bob's list is checked for it.
        using (var ada = town.Play(prepare: _ => DataManager.Instance.userData.PlayerUserName = "Ada"))
        {
            ada.Visit("go-friends", "friends");
            ada.Tap(way);
            link = Share(ada, key);
        }
        using var bob = town.Play();
        bob.Visit("go-friends", "friends");
        bob.Tap("friends/keys/add");
        bob.Paste("add-friend/field", link);
        bob.UntilListed("friends/known", "Ada");
    }

    [Theory]
    [InlineData("player-frame", "profile", "profile/invite")]
    [InlineData("go-rank", "ranks", "ranks/invite")]
    [InlineData("go-friends", "friends", "friends/keys/invite invitation/share")]
    public void Who_brings_a_player_is_paid_whichever_key_made_the_invitation(string button, string page, string keys)
    {
        using var ada = town.Play();
        ada.Visit(button, page);
        ada.Until(keys.Split(' ')[0]); // What stands on an empty list comes after the server's answer.
        string link = Share(ada, keys);
        ada.KillAndRestart(() =>
        {
            using var bob = town.Play();
            // Runs on the stage's own turn, since the manager belongs to the running game. The
            // code is redeemed directly, without the page for adding friends.
            bob.Stage.Post(() => ReferralManager.Instance!.ProcessReferredToken(DataManager.ExtractReferralCode(link)));
            bob.Until(() => bob.Record.InstallThroughLink == 2);
        });
        ada.Until(() => ReferralManager.OpenIntsallPopUp);
        Assert.Equal(ReferralManager.giveCoin, UTF.UtilityData.REFERRAL_GIVE_COINS);
    }

    [Fact]
    public void An_invitation_tells_other_programs_who_sends_it_and_what_he_challenges_to()
    {
        using var run = town.Play();
        run.Visit("go-friends", "friends");
        // Text after the link, as a messenger or a player may add it, must not become part of the
        // code, or the comparison below would fail.
        string told = DataManager.DecryptString(DataManager.ExtractReferralCode(LinkShare.Invitation + "\nIN THE GAME"), UTF.UtilityData.key, UTF.UtilityData.iv)!;
        // The field called name carries the device's id, not the player's name. The challenge is
        // empty because none was made.
        Assert.Equal($$"""{"name":"{{run.Stage.Device.Id}}","Challanged":{"ChallengerName":"","ChallengerID":"","LevelNumber":0,"Timer":0},"playerId":"{{run.Id}}"}""", told);
    }

    /// <summary>
    /// A bare device id counts as a friend's and leads to state 2. Codes with the parameters of
    /// advertising or of the store stay at 0, even when a friend's device stands in them.
    /// </summary>
    [Theory]
    [InlineData("a-friends-device", 2)]
    [InlineData("gclid=a-friends-device", 0)]
    [InlineData("utm_source=google-play&utm_medium=organic", 0)]
    public void An_invitation_that_the_server_has_kept_counts_if_it_is_a_friends(string code, int state)
    {
        using var run = town.Play();
        // The game's own check at the start has to be over first, or it could mix with the code
        // handed in below.
        run.Until(() => run.Record.OneTimeReferralCheck);
        run.Stage.Post(() => ReferralManager.Instance!.ProcessReferredTokenIOS(code));
        // State 0 is also the state before anything has happened, so the requests must be finished
        // before it is read.
        run.UntilSent();
        Assert.Equal(state, run.Record.InstallThroughLink);
    }

    [Fact]
    public void An_invitation_to_another_computer_tells_the_way_there_and_makes_friends_once_the_player_has_gone()
    {
        using var ada = town.Play(prepare: _ => DataManager.Instance.userData.PlayerUserName = "Ada");
        // Puts the town's own door into the invitation, which is how Bob, who plays on another
        // server, can be told the way.
        Settings.Current.OpenServer = $"{town.Door}";
        ada.Visit("go-friends", "friends");
        string link = Share(ada, "friends/keys/invite invitation/share");
        ada.KillAndRestart(() =>
        {
            using Town elsewhere = new();
            using var bob = elsewhere.Play();
            bob.Visit("go-friends", "friends");
            bob.Tap("friends/keys/add");
            bob.Paste("add-friend/field", link);
            string way = $"{town.Door.Authority}/{Word.Told(Word.In(town.Door))}";
            bob.UntilRead("word/t-text", LocalizationManager.Localize("Social_Invite_Elsewhere", way));
            bob.UntilSent();
            // State 1 means noted but not yet redeemed: Bob's server cannot settle an invitation
            // that belongs to another.
            Assert.Equal(1, bob.Record.InstallThroughLink);

            // The address is written into Bob's data folder before the restart, so that his next
            // start goes to Ada's server and redeems the noted invitation there.
            MeetingPlace.Remember(bob.Stage.Options.DataFolder, MeetingPlace.AddressOf(way));
            bob.KillAndRestart();
            bob.Until(() => bob.Record.InstallThroughLink == 2);
            bob.Enter(record => record.PlayerSessionCount = 1);
            bob.Visit("go-friends", "friends");
            bob.UntilListed("friends/known", "Ada");
        });
        ada.Until(() => ReferralManager.OpenIntsallPopUp);
    }

    [Fact]
    public void Whom_a_host_lets_in_no_more_is_told_the_new_word_by_an_invitation_and_nobody_an_old_one()
    {
        // The town is stopped near the end, so errors from an unreachable server are expected
        // here.
        LoggedErrors.AllowOutage();
        string link;
        using (var ada = town.Play(prepare: _ => DataManager.Instance.userData.PlayerUserName = "Ada"))
        {
            Settings.Current.OpenServer = $"{town.Door}";
            ada.Visit("go-friends", "friends");
            link = Share(ada, "friends/keys/invite invitation/share");
        }
        using var bob = town.Play();
        bob.Visit("go-friends", "friends");
        bob.Tap("friends/keys/add");
        string word = Word.Told(Word.In(town.Door)), other = Word.Told(Word.New());
        // Bob knocks with a wrong word while the link holds the right one, so the link can tell
        // him the word he lacks.
        Settings.Current.Server = $"https://{town.Door.Authority}/{Word.Read(other)}/";
        bob.Paste("add-friend/field", link);
        bob.UntilRead("word/t-text", LocalizationManager.Localize("Social_Invite_Elsewhere", $"{town.Door.Authority}/{word}"));

        Settings.Current.Server = $"{town.Door}";
        // Now the other way round: Bob is let in and the link carries a word that does not hold.
        // He must become a friend without being sent to that word.
        bob.Paste("add-friend/field", link.Replace(word, other));
        bob.UntilSaid("Social_Befriended");

        // The wrong word is put in place during the restart, and the link arrives before Bob has
        // entered. The message has to wait until he is in.
        bob.KillAndRestart(() => MeetingPlace.Remember(bob.Stage.Options.DataFolder, $"https://{town.Door.Authority}/{Word.Read(other)}/"));
        bob.Stage.Post(() => bob.Data.Instance_LinkActivated(link));
        bob.Enter().UntilRead("word/t-text", LocalizationManager.Localize("Social_Invite_Elsewhere", $"{town.Door.Authority}/{word}"));

        // While nobody answers, nobody knows which word is the old one.
        bob.Visit("go-friends", "friends");
        bob.Tap("friends/keys/add");
        Settings.Current.Server = $"{town.Door}";
        town.Stop();
        bob.Paste("add-friend/field", link.Replace(word, other));
        bob.UntilSaid("Social_Failed");
    }
}
