using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The bubbles of a talk. Only those in sight exist, and a bubble's height is a guess until it has been seen.</summary>
public sealed class MessageContainer : Component
{
    const float NearEnd = 30, UsualHeight = 80;

    public required ReusingList List;

    /// <summary>Shown while nothing has been said.</summary>
    public required SceneObject Silence;

    readonly Dictionary<Message, float> heights = [];
    ChatManager? chat;
    PlayerProfile? friend;
    Message? newest;
    bool guessedWrong;
    float scrolledBefore;

    // What has been said, and below it what waits to be sent.
    List<Message> messages = [];

    ScrollView View => List.View!;
    float ToEnd => View.Hidden.Y - View.Scrolled.Y;
    IEnumerable<MessagePresenter> InSight => View.Content!.Children.Where(row => row.Shown).Select(row => row.Get<MessagePresenter>()!);

    /// <summary>The lowest message in sight.</summary>
    public Message? LastVisible => InSight.MinBy(bubble => bubble.Object.At.Y)?.Message;

    protected override void OnCreated() => (List.Fill, List.Height) = (Fill, index => heights.GetValueOrDefault(messages[index], UsualHeight));

    public void Open(ChatManager manager, PlayerProfile partner)
    {
        (chat, friend) = (manager, partner);
        heights.Clear();
        Reload(toEnd: 0);
    }

    /// <summary>Draws the partner as he is now.</summary>
    public void Follow(PlayerProfile partner)
    {
        if (partner == friend) return;
        friend = partner;
        Redraw(ToEnd);
    }

    /// <summary>Follows what is new only if the player isn't reading further up.</summary>
    public void ShowNewMessages()
    {
        var before = newest;
        Reload(ToEnd < NearEnd ? 0 : null);
        if (newest == before) return;
        if (newest?.Sender == friend?.Id) PageSounds.Play("message_in");
        BubbleOf(newest)?.Pop();
    }

    /// <summary>Shows what the player has just written.</summary>
    public void ShowWritten()
    {
        Reload(toEnd: 0);
        BubbleOf(messages.LastOrDefault())?.Pop();
    }

    MessagePresenter? BubbleOf(Message? message) => InSight.FirstOrDefault(bubble => bubble.Message == message);

    public void DeleteMessage(Message message)
    {
        if (message.IsWaiting) ChatOutbox.TakeBack(message);
        else chat!.HistoryOf(friend!.Id).DeleteMessage(message);
        Reload(null);
    }

    // Heights that turn out otherwise must not move what is being read: the side that the reader comes from stays.
    protected override void OnLateFrame()
    {
        if (guessedWrong) Redraw(View.Scrolled.Y < scrolledBefore || ToEnd < 1 ? ToEnd : null);
        scrolledBefore = View.Scrolled.Y;
    }

    void Reload(float? toEnd)
    {
        var said = chat!.HistoryOf(friend!.Id).messages;
        messages = [.. said, .. ChatOutbox.WaitingFor(chat, friend.Id)];
        newest = said.LastOrDefault();
        Silence.Shown = messages.Count == 0;
        Redraw(toEnd);
    }

    /// <param name="toEnd">How far above the end the view is to stand; none keeps its distance from the beginning.</param>
    void Redraw(float? toEnd)
    {
        do
        {
            guessedWrong = false;
            List.Count = messages.Count;
            if (toEnd is not { } distance) continue;
            View.ScrollTo(new Vec(View.Scrolled.X, View.Hidden.Y - distance));
            List.Refresh();
        }
        while (guessedWrong);
    }

    void Fill(SceneObject row, int index)
    {
        var (message, bubble) = (messages[index], row.Get<MessagePresenter>()!);
        bool asLast = index == messages.Count - 1 || messages[index + 1].Sender != message.Sender;
        float height = bubble.UpdatePresenter(this, message, message.Sender == friend!.Id ? friend : null, asLast);
        guessedWrong |= height != heights.GetValueOrDefault(message, UsualHeight);
        heights[message] = height;
    }
}
