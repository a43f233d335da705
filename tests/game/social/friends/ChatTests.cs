using Orun_Plix;

namespace Zeza.Tests;

[Collection(nameof(Depot))]
public class ChatTests(Depot depot)
{
    const string Mixed = "مرحبا こんにちは 🐈 <b>bold</b>", Bubbles = "talk/t-text";

    static string Talk(Neighbour one, Neighbour other) => $"ZadoVido/{ChatManager.GetChatId(one.Id, other.Id)}/messages";

    static void Hear(Neighbour reader, Neighbour writer, string text) => reader.Receive(Talk(reader, writer),
        $$"""{ "message": "{{text}}", "senderId": "{{writer.Id}}", "timestamp": { "$time": "now" }, "seenBy": {} }""");

    [Fact]
    public void What_both_have_read_leaves_the_cloud_and_stays_on_both_devices()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        ada.Start().Tap("go-chat");
        ada.Until("silence");
        ada.Stage.Device.Clipboard = Mixed;
        ada.Do("type Hello; key enter; key enter");
        ada.UntilRead(Bubbles, "Hello");
        ada.Do("key paste; key enter");
        ada.UntilRead(Bubbles, "Hello", Mixed);
        ada.Until(() => ada.Await(() => CloudDocuments.ReadAll(Talk(ada, bruno))).TrueForAll(message => message.Data["seenBy"]![ada.Id] is not null));

        bruno.Start().UntilRead("go-chat/t-badge", "1");
        bruno.Tap("go-chat");
        bruno.UntilRead(Bubbles, "Hello", Mixed);
        bruno.UntilCloudHolds(Talk(ada, bruno), 0);
        bruno.Do("wait 0.4; key back; wait 0.4; hidden chat; hidden go-chat/badge");
        foreach (var reader in new[] { bruno, ada })
        {
            reader.Start().Tap("go-chat");
            reader.UntilRead(Bubbles, "Hello", Mixed);
        }
    }

    [Fact]
    public void A_new_friend_is_heard_at_once_and_a_deleted_message_never_comes_back()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var cleo = new Neighbour(depot, "Cleo");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        bruno.Start().Tap("go-chat");
        Hear(bruno, cleo, "Early");
        bruno.Await(() => bruno.Data.AcceptFriendRequestToDB(cleo.Id, bruno.Id));
        bruno.UntilRead("sockets/t-badge", "1");
        Assert.Equal(["Cleo", "Ada"], bruno.Read("sockets/t-name"));
        bruno.Do("wait 0.4; tap chat/search; type LE");
        bruno.UntilRead("sockets/t-name", "Cleo");
        bruno.Do("tap \"Friend Cleo\"");
        Hear(bruno, cleo, "Late");
        bruno.UntilRead(Bubbles, "Early", "Late");
        bruno.Tap("bin");
        bruno.Tap("talk/delete");
        var left = Assert.Single(bruno.Read(Bubbles));

        bruno.Start().Tap("go-chat");
        bruno.Do("tap \"Friend Cleo\"");
        bruno.Until(() => ChatManager.Instance!.lastMessageTime.ContainsKey(cleo.Id));
        Assert.Equal([left], bruno.Read(Bubbles));
    }

    [Fact]
    public void A_text_that_was_not_sent_comes_back_also_after_a_restart()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        bruno.Start().Tap("go-chat");
        bruno.Until("silence");
        bruno.Do("type Hello");
        bruno.Failing("chat/send");
        bruno.UntilRead("chat/t-field", "Hello");
        bruno.Start().Tap("go-chat chat/send");
        bruno.UntilRead(Bubbles, "Hello");
        bruno.UntilCloudHolds(Talk(ada, bruno), 1);
    }

    [Fact]
    public void A_text_that_is_half_written_stays_with_the_friend_it_is_meant_for()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var cleo = new Neighbour(depot, "Cleo");
        using var bruno = new Neighbour(depot, "Bruno", ada, cleo);
        bruno.Start().Tap("go-chat");
        bruno.Until("silence");
        var field = bruno.Stage.Find.First<FirestoreChatManager>()!.InputField;
        bruno.Do("tap \"Friend Ada\"; type Secret");
        bruno.Do("tap \"Friend Cleo\"");
        Assert.Equal("", field.Text);
        bruno.Do("type Hello; tap \"Friend Ada\"");
        Assert.Equal("Secret", field.Text);
        bruno.Do("tap \"Friend Cleo\"");
        Assert.Equal("Hello", field.Text);
    }

    [Fact]
    public void A_long_talk_opens_at_its_end_and_leaves_a_reader_where_he_is()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        new NewContainer(ChatManager.GetChatId(ada.Id, bruno.Id)).AddMessages([.. Enumerable.Range(0, 300).Select(number =>
            new Message($"m{number}", number % 3 == 0 ? ada.Id : bruno.Id,
                new string('w', number % 7 * 20) + number, new DateTime(2020, 1, 1).AddHours(number)))]);
        bruno.Start().Tap("go-chat");
        bruno.Until(() => bruno.Read(Bubbles) is [.., var last] && last.EndsWith("299"));
        bruno.Do("wait 0.4; wheel talk 40; wait 0.7; see chat/date; wait 1");
        var reading = bruno.Read(Bubbles);
        Hear(bruno, ada, "News");
        bruno.Until(() => ChatManager.Instance!.HistoryOf(ada.Id).messages.Count == 301);
        bruno.Do("wait 0.3");
        Assert.Equal(reading, bruno.Read(Bubbles));
    }

    [Fact]
    public void A_damaged_history_is_put_aside_and_one_that_cannot_be_written_is_not_given_up()
    {
        LoggedErrors.Expect("A chat can't be read");
        LoggedErrors.Expect("A chat can't be saved");
        using var run = new GameRun();
        var file = Path.Combine(run.DataFolder, "chatMessages1_2.json");
        File.WriteAllText(file, "{ \"messages\": [");
        var history = new NewContainer("1_2");
        Assert.True(File.Exists(file + ".damaged1"));

        Directory.CreateDirectory(file + ".new");
        Message late = new("b", "1", "late", new DateTime(2020, 1, 2)), early = new("a", "2", "early", new DateTime(2020, 1, 1));
        history.AddMessages([late]);
        Assert.False(history.IsKept(late));
        run.Play(0.5f);
        Directory.Delete(file + ".new");
        history.AddMessages([early, late]);
        Assert.True(history.IsKept(late));
        Assert.Equal([("early", early.Time), ("late", late.Time)],
            new NewContainer("1_2").messages.Select(message => (message.Content, message.Time)));
    }
}
