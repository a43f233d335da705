using System.Diagnostics;
using System.Text.Json.Nodes;
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tools;

internal static partial class Bench
{
    /// <summary>With 500 friends: the menu, a talk of 2,000 messages, and the lists to challenge and to give.</summary>
    static void Friends(string data) => WithFriends(data, "challenges, chat and gifts", (stage, window) =>
    {
        var (finder, chat) = (new Finder(stage), ChatManager.Instance!);
        var friend = chat.otherUserIds[0];
        new NewContainer(ChatManager.GetChatId(chat.userId, friend)).AddMessages([.. Enumerable.Range(0, 2000).Select(number => new Message(
            $"m{number}", number % 3 == 0 ? friend : chat.userId, string.Concat(Enumerable.Repeat("The cat is asleep. ", 1 + number % 7))))]);

        for (int time = 0; time < 2; time++)
            window.Open("the menu comes with 500 friends", () => stage.Scenes.Load(UtilityData.newMainMenuSceneName));
        var menu = stage.Find.First<MainMenuUpdated>()!;
        window.Open("a talk of 2,000 messages opens", menu.LoadChat);
        var talk = finder.Thing("chat/talk").Get<ScrollView>()!;
        List<double> frames = [], ways = [];
        for (int number = 0; number < 40; number++)
        {
            var (before, sent) = (chat.HistoryOf(friend).messages.Count, Stopwatch.GetTimestamp());
            stage.Post(() => CloudDocuments.Add(chat.CollectionOf(friend), new JsonObject { ["message"] = "Is she?", ["senderId"] = friend }));
            double frame;
            do frame = window.Frame(() => { });
            while (chat.HistoryOf(friend).messages.Count == before);
            frames.Add(frame);
            ways.Add(Stopwatch.GetElapsedTime(sent).TotalMilliseconds);
        }
        Tell("frame with a new message", frames);
        Tell("from sending a message to its bubble", ways);
        window.Scroll("frame while the talk scrolls", talk, -24);
        window.Scroll("frame while the chat's 500 friends scroll", finder.Thing("chat/sockets").Get<ScrollView>()!);
        stage.Scenes.Unload("ChatSystem");

        window.Open("the page for challenges opens", menu.CheckOpenChallengeFriendsListPanel);
        stage.Find.First<ChallengeSender>()!.Target = (396, 60);
        window.Scroll("frame while 500 rivals scroll", finder.Thing("rivals/view").Get<ScrollView>()!);
        stage.Find.First<ChallengeFriendsMainMenu>()!.ClickClose();

        window.Open("the page for gifts opens", menu.CheckOpenDonateCoinPage);
        window.Scroll("frame while 500 friends to give to scroll", finder.Thing("sharing/friends/view").Get<ScrollView>()!);
    });
}
