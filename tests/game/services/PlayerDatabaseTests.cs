/*
 * Puts the questions of PlayerDatabase to a running ZezaServer, one after another, and compares
 * the text of each answer. The requests are made and awaited inside one GameRun, which plays on
 * until an answer is there. What one question writes, later ones read, so their order matters: the
 * players are added first, and the deletion comes after everything that needs the ID.
 */
using Orun_Plix;
using Zeza.Engine;

namespace Zeza.Tests;

public sealed class PlayerDatabaseTests(ServedGames served) : IClassFixture<ServedGames>
{
    [Fact]
    public void The_server_answers_every_question_as_pages_expect()
    {
        // Announced before the game runs. It belongs to the last question, which is asked offline.
        LoggedErrors.Expect("GETPLAYER : there is no network");
        using var run = new GameRun(null, served.Address);
        // Takes a function and not a request, so that the request is made only inside PlayFor,
        // when its turn has come.
        string Ask(Func<WebRequest> question) => run.PlayFor(async () => await question()).Text;

        var friend = Ask(() => PlayerDatabase.AddPlayer("", "Grace"));
        // The name has an ë and an ampersand, so the comparisons below hold only if both get
        // through the request and the answer unharmed.
        var own = new UserData
        {
            PlayerID = Ask(() => PlayerDatabase.AddPlayer("g1", "Zoë & Co")), PlayerUserID = "g1", PlayerUserName = "Zoë & Co",
            PlayerUserImage = 4, PlayerStarCount = 90, PlayerLevelCount = 30, PlayerCountry = "Iceland", PlayerState = "Capital Region", PlayerCity = "Reykjavík",
        };
        var id = own.PlayerID;
        (Func<WebRequest> Question, string Answer)[] talk =
        [
            (() => PlayerDatabase.CheckDevice("device"), "ID Does Not Exist"),
            (() => PlayerDatabase.AddDevice(id, "device"), "Successful"),
            (() => PlayerDatabase.CheckDevice("device"), id),
            (() => PlayerDatabase.UpdatePlayer(own), "Successful"),
            (() => PlayerDatabase.UpdateLocation(own), "Successful"),
            (() => PlayerDatabase.UpdateGoldCoins(id, 7), "Successful"),
            (() => PlayerDatabase.UpdateAdBlocker(id, 0), "Successful"),
            (() => PlayerDatabase.GetRank(own, 0, amongFriends: false), "1"),
            (() => PlayerDatabase.GetFriends(id), "You Have No Friends"),
            (() => PlayerDatabase.AddFriendRequest("r1", id, friend), "Added Friend Request"),
            (() => PlayerDatabase.GetFriendRequests(id), $"{friend}|--|--|Pending"),
            (() => PlayerDatabase.UpdateFriendRequest("r1", id, friend, "Accepted"), "Successful"),
            (() => PlayerDatabase.GetFriendRequests(id), $"{friend}|--|--|Accepted"),
            (() => PlayerDatabase.AddFriend(id, "nobody"), "Enter valid Friend Player ID"),
            (() => PlayerDatabase.AddFriend(id, friend), "Added Friend"),
            (() => PlayerDatabase.AddFriend(friend, id), "Already Friends"),
            (() => PlayerDatabase.GetRank(own, 1, amongFriends: true), "1"),
            (() => PlayerDatabase.RemoveFriend(id, friend), "Successful"),
            (() => PlayerDatabase.GetChallenges(id), "No Challenge Records"),
            (() => PlayerDatabase.GetChallengeStatistics(id), "No Data"),
            (() => PlayerDatabase.GetClaimCount(id), "0"),
            (() => PlayerDatabase.GetToken(id), ""),
        ];
        // One by one, because rows lean on each other: the same CheckDevice finds nothing before
        // AddDevice and the player's ID after it.
        foreach (var (question, answer) in talk) Assert.Equal(answer, Ask(question));

        // These are the fields in the order of a list's record. GetPlayer is compared from field 1
        // to 5 only, without the ID.
        string[] listed = [id, "Zoë & Co", "4", "g1", "90", "30"];
        Assert.Equal(listed[1..], PlayerDatabase.Fields(Ask(() => PlayerDatabase.GetPlayer(id)))[1..6]);
        foreach (var list in new Func<WebRequest>[]
        {
            () => PlayerDatabase.FindPlayer("zoë", own, 3), () => PlayerDatabase.GetAllRanks(own, 2, amongFriends: false),
        })
            Assert.Equal(listed, PlayerDatabase.Fields(Assert.Single(PlayerDatabase.Records(Ask(list))))[..6]);

        Assert.Equal("Successful", Ask(() => PlayerDatabase.DeletePlayer(id)));
        Assert.Equal("Player does not exist", Ask(() => PlayerDatabase.GetPlayer(id)));
        // Grace is still in the database, so the empty text comes from the missing network and not
        // from a missing player.
        run.Stage.Device.Offline = true;
        Assert.Equal("", Ask(() => PlayerDatabase.GetPlayer(friend)));
    }
}
