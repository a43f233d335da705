/*
 * Measures the friend and rank pages of a player with a long list. Players hands its measuring to
 * WithFriends, which brings up a stage, a server and a timed window, enters the menu, and runs
 * frames until the server is ready and Gather has added the friends. Only then does the measuring
 * run, while all three are still open.
 */
using Orun_Plix;
using Zeza.Engine;

namespace Zeza.Tools;

internal static partial class Bench
{
    /// <summary>The longest lists of players: how soon their pages open, and their frames while one types and scrolls.</summary>
    static void Players(string data) => WithFriends(data, (stage, window) =>
    {
        var (pages, finder) = (ZezaUserProfileManager.Instance!, new Finder(stage));
        var (friends, ranks) = (finder.Thing("friends/known").Get<PlayerList>()!, finder.Thing("ranks/list").Get<PlayerList>()!);
        Tell("the page of 500 friends opens", window.OpenPage(pages.ShowUserFriendsPage));
        // Each frame sets another text, "0" to "99", so the search never repeats the one before.
        Tell("frame with a typed letter", [.. Enumerable.Range(0, 100).Select(letter => window.Frame(() =>
        {
            friends.Search!.Text = $"{letter}";
            friends.Look();
        }))]);
        Tell("frame while 500 friends scroll", window.Scroll(friends.Lines.View!));
        pages.HideUserFriendsPage();
        Tell("the page of 101 ranks opens", window.OpenPage(pages.ShowUserRankPage));
        Tell("frame while 101 ranks scroll", window.Scroll(ranks.Lines.View!));
    });

    /// <summary>Measures in the menu of a player who has 500 friends.</summary>
    static void WithFriends(string data, Action<Stage, TimedWindow> measure)
    {
        using var stage = Game.Begin(new StageOptions { DataFolder = data });
        using var server = new Served(stage, data);
        using var window = new TimedWindow(stage);
        EnterMenu(stage);
        while (!OwnServer.IsReady) stage.Frame();
        Task? crowd = null;
        // Post leaves the start to the stage, so crowd can still be null when the loop below
        // begins; its pattern waits through null and unfinished alike.
        stage.Post(() => crowd = Gather(500));
        while (crowd is not { IsCompleted: true }) stage.Frame();
        // A failed task counts as completed too. Wait throws its error here, before anything is
        // measured with an incomplete list.
        crowd.Wait();
        measure(stage, window);
    }

    static async Task Gather(int friends)
    {
        await PlayerIdentity.Register();
        string[] countries = ["Germany", "Japan", "Brazil", "India", "Egypt", "Canada", "Kenya"];
        for (int number = 1; number <= friends; number++)
        {
            // The player is added first because the three requests below need the ID from that
            // answer. Countries go round by remainder: number 1 gets Japan, number 7 Germany.
            var friend = new UserData
            {
                PlayerUserName = $"Traveller {number}", PlayerUserImage = number % ZezaUserProfileImages.Count, PlayerStarCount = number,
                PlayerCountry = countries[number % countries.Length], PlayerID = await PlayerDatabase.AddPlayer("", "Traveller").Answer(),
            };
            await Task.WhenAll(PlayerDatabase.UpdatePlayer(friend).Answer(), PlayerDatabase.UpdateLocation(friend).Answer(),
                PlayerDatabase.AddFriend(PlayerProfile.Own.Id, friend.PlayerID).Answer());
        }
        await DataManager.Instance.GetFriendsListFromDB();
    }
}
