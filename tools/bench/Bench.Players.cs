using System.Diagnostics;
using Orun_Plix;
using Zeza.Engine;

namespace Zeza.Tools;

internal static partial class Bench
{
    /// <summary>The longest lists of players: how soon their pages open, and their frames while one types and scrolls.</summary>
    static void Players(string data) => WithFriends(data, "the lists of players", (stage, window) =>
    {
        var (pages, finder) = (ZezaUserProfileManager.Instance!, new Finder(stage));
        var (friends, ranks) = (finder.Thing("friends/known").Get<PlayerList>()!, finder.Thing("ranks/list").Get<PlayerList>()!);
        window.Open("the page of 500 friends opens", pages.ShowUserFriendsPage);
        Tell("frame with a typed letter", [.. Enumerable.Range(0, 100).Select(letter => window.Frame(() =>
        {
            friends.Search!.Text = $"{letter}";
            friends.Look();
        }))]);
        window.Scroll("frame while 500 friends scroll", friends.Lines.View!);
        pages.HideUserFriendsPage();
        window.Open("the page of 101 ranks opens", pages.ShowUserRankPage);
        window.Scroll("frame while 101 ranks scroll", ranks.Lines.View!);
    });

    /// <summary>A window whose frames are timed.</summary>
    sealed class TimedWindow(Stage stage, Window window)
    {
        /// <summary>Tells the longest frame of an opening.</summary>
        public void Open(string what, Action open)
        {
            Rest();
            Tell(what, $"{(int)Math.Max(Frame(open), Rest())} ms");
        }

        public void Scroll(string what, ScrollView view, float step = 24) =>
            Tell(what, [.. Enumerable.Range(0, 300).Select(_ => Frame(() => view.ScrollTo(view.Scrolled + new Vec(0, step))))]);

        public double Frame(Action action)
        {
            long before = Stopwatch.GetTimestamp();
            stage.Post(action);
            stage.Frame(window.Draw);
            return Stopwatch.GetElapsedTime(before).TotalMilliseconds;
        }

        double Rest() => Enumerable.Range(0, 180).Max(_ => Frame(() => { }));
    }

    /// <summary>Measures in the menu of a player who has 500 friends.</summary>
    static void WithFriends(string data, string subject, Action<Stage, TimedWindow> measure)
    {
        using var stage = Game.Begin(new StageOptions { DataFolder = data });
        using var served = new CancellationTokenSource();
        var server = OwnServer.Start(stage, Path.Combine(data, "server"), served.Token);
        try
        {
            using var window = new Window(stage, "Bench", Width, Height);
            var player = new Headless(stage);
            player.Open(Game.FirstScene);
            var record = DataManager.Instance.gameData;
            record.StartingWelcomeBonusClaimed = record.IsDifficultSelected = true;
            player.Open(Game.SecondScene);
            while (!OwnServer.IsReady) stage.Frame();
            Task? crowd = null;
            stage.Post(() => crowd = Gather(500));
            while (crowd is not { IsCompleted: true }) stage.Frame();
            crowd.Wait();
            measure(stage, new TimedWindow(stage, window));
        }
        catch (NoDisplayException)
        {
            Tell(subject, "no screen, see --help");
        }
        finally
        {
            served.Cancel();
            server.Wait();
        }
    }

    static async Task Gather(int friends)
    {
        await PlayerIdentity.Register();
        string[] countries = ["Germany", "Japan", "Brazil", "India", "Egypt", "Canada", "Kenya"];
        for (int number = 1; number <= friends; number++)
        {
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
