/*
 * Times the pages that grow with the number of friends, in a stage and window that WithFriends
 * provides. The steps build on each other: the talk is filled before the menu loads, the menu
 * opens the chat, and the chat is unloaded before the pages for challenges and gifts are opened
 * through that same menu. Each figure goes to Tell.
 */
using System.Diagnostics;
using System.Text.Json.Nodes;
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tools;

internal static partial class Bench
{
    /// <summary>With 500 friends: the menu, a talk of 2,000 messages, and the lists to challenge and to give.</summary>
    static void Friends(string data) => WithFriends(data, (stage, window) =>
    {
        var (finder, chat) = (new Finder(stage), ChatManager.Instance!);
        var friend = chat.otherUserIds[0];
        // Every third message, from m0 on, is the friend's, the others are the player's. Their
        // length runs from one to seven sentences, so that bubbles differ in height.
        new NewContainer(ChatManager.GetChatId(chat.userId, friend)).AddMessages([.. Enumerable.Range(0, 2000).Select(number => new Message(
            $"m{number}", number % 3 == 0 ? friend : chat.userId, string.Concat(Enumerable.Repeat("The cat is asleep. ", 1 + number % 7))))]);

        // Loaded twice, with a figure for each, so that a first load can be told from a repeated
        // one.
        for (int time = 0; time < 2; time++)
            Tell("the menu comes with 500 friends", window.OpenPage(() => stage.Scenes.Load(UtilityData.newMainMenuSceneName)));
        // Looked up after the last load, so that it belongs to the scene now open.
        var menu = stage.Find.First<MainMenuUpdated>()!;
        Tell("a talk of 2,000 messages opens", window.OpenPage(menu.LoadChat));
        var talk = finder.Thing("chat/talk").Get<ScrollView>()!;
        List<double> frames = [], ways = [];
        for (int number = 0; number < 100; number++)
        {
            // The count is taken before the message is posted; the loop below knows by its growth
            // that the message has arrived.
            var (before, sent) = (chat.HistoryOf(friend).messages.Count, Stopwatch.GetTimestamp());
            stage.Post(() => CloudDocuments.Add(chat.CollectionOf(friend), new JsonObject { ["message"] = "Is she?", ["senderId"] = friend }));
            double frame;
            // Keeps the time of the last frame alone, the one in which the history grew. Frames
            // spent waiting count only towards the whole way.
            do frame = window.Frame();
            while (chat.HistoryOf(friend).messages.Count == before);
            frames.Add(frame);
            ways.Add(Stopwatch.GetElapsedTime(sent).TotalMilliseconds);
        }
        Tell("frame with a new message", frames);
        Tell("from sending a message to its bubble", ways);
        Tell("frame while the talk scrolls", window.Scroll(talk, -24));
        Tell("frame while the chat's 500 friends scroll", window.Scroll(finder.Thing("chat/sockets").Get<ScrollView>()!));
        // Closes the chat, so that it adds nothing to the frames measured from here on.
        stage.Scenes.Unload("ChatSystem");

        Tell("the page for challenges opens", window.OpenPage(menu.CheckOpenChallengeFriendsListPanel));
        stage.Find.First<ChallengeSender>()!.Target = (396, 60);
        Tell("frame while 500 rivals scroll", window.Scroll(finder.Thing("rivals/view").Get<ScrollView>()!));
        stage.Find.First<ChallengeFriendsMainMenu>()!.ClickClose();

        Tell("the page for gifts opens", window.OpenPage(menu.CheckOpenDonateCoinPage));
        Tell("frame while 500 friends to give to scroll", window.Scroll(finder.Thing("sharing/friends/view").Get<ScrollView>()!));
    });
}
