using System.Text.Json;
using System.Text.Json.Nodes;
using Orun_Plix;
using UTF;

namespace Zeza.Tests;

public sealed class FriendsTests(ServedGames served) : IClassFixture<ServedGames>
{
    static string Friends => string.Join(' ', ZezaUserProfileData.PlayerFriends.Keys);

    GameRun Register(string name, params string[] links)
    {
        var run = new GameRun(null, served.Address, null, links);
        run.Data.userData.PlayerID = run.PlayFor(async () => await PlayerDatabase.AddPlayer("", name)).Text;
        run.Data.SaveUserData();
        return run;
    }

    static bool Refresh(GameRun run) => run.PlayFor(async () =>
    {
        await run.Data.GetFriendsListFromDB();
        return true;
    });

    [Fact]
    public void Two_games_become_friends_and_hear_each_other()
    {
        using var own = Register("Ada");
        var folder = Directory.CreateTempSubdirectory("zeza-friend-").FullName;
        File.Copy(Path.Combine(own.DataFolder, "settings.json"), Path.Combine(folder, "settings.json"));
        using (var other = new OtherGame(folder))
        {
            var id = other.Ask("register Grace");
            Assert.Equal(own.Data.userData.PlayerID, other.Ask($"befriend {own.Data.userData.PlayerID}"));
            Refresh(own);
            Assert.Equal(id, Friends);

            Assert.Equal("0 ", other.Ask("listen Notes/1/Lines"));
            own.PlayFor(() => CloudDocuments.Add("Notes/1/Lines", new JsonObject { ["text"] = "Lantern" }));
            Assert.Equal("1 Lantern", other.Hear());
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_link_that_a_friend_sent_makes_two_friends()
    {
        string sender, link;
        using (var run = Register("Sender"))
        {
            sender = run.Data.userData.PlayerID;
            var token = DataManager.EncryptString(JsonSerializer.Serialize(new AddFriendsShareData { playerId = sender }, RecordJson.Options), UtilityData.key, UtilityData.iv);
            link = $"{UtilityData.AddFriendsLink}{token}&from=mail";
        }
        using var opened = Register("Receiver", link);
        opened.KillAndRestart();
        opened.PlayUntil(() =>
        {
            opened.Data.GetFriendsListFromDB();
            return Friends == sender;
        });
    }

    [Fact]
    public void A_challenge_waits_for_its_receiver_until_he_gives_up()
    {
        using var run = Register("Challenged");
        var own = run.Data.userData.PlayerID;
        var challenges = new ChallengeFriendsManager();
        var counts = new List<int>();
        run.Stage.Post(() => challenges.ListenToChallengeRequest(own, counts.Add));
        run.PlayUntil(() => counts.Count == 1);

        var sent = new ChallengeFriends { ChallengerID = own, ChallengerName = "Ada", LevelNo = 412, TargetTimer = 125, TargetName = "Hush Level 17", TargetType = "Level", ChallengeStatus = "Pending" };
        var loaded = run.PlayFor(async () =>
        {
            await challenges.SaveChallenge(own, sent);
            run.Data.AddChallengeToDB(own, sent);
            return await challenges.LoadChallenge(own);
        });
        Assert.Equal((sent.ChallengeID, 412, 125f, "Pending"), (loaded[0].ChallengeID, loaded[0].LevelNo, loaded[0].TargetTimer, loaded[0].ChallengeStatus));

        (CurrentActiveChallenge.IsInChallenge, CurrentActiveChallenge.CurrentChallenge) = (true, loaded[0]);
        run.Stage.Post(() => _ = run.Data.OnChallengeLeftAsync());
        run.PlayUntil(() => counts is [0, 1, 0]);
        run.PlayUntil(() => !CurrentActiveChallenge.IsInChallenge);

        // Nobody waits for the claim to be sent, so it may reach the server after the question.
        run.PlayUntil(() => run.PlayFor(async () => await PlayerDatabase.GetClaimCount(own)).Text == "1");
    }
}
