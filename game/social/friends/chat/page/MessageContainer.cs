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
    NewContainer? history;
    PlayerProfile? friend;
    Message? newest;
    bool guessedWrong, deleting;
    float scrolledBefore;

    List<Message> Messages => history?.messages ?? [];
    ScrollView View => List.View!;
    float ToEnd => View.Hidden.Y - View.Scrolled.Y;
    IEnumerable<MessagePresenter> InSight => View.Content!.Children.Where(row => row.Shown).Select(row => row.Get<MessagePresenter>()!);

    /// <summary>The lowest message in sight.</summary>
    public Message? LastVisible => InSight.MinBy(bubble => bubble.Object.At.Y)?.Message;

    protected override void OnCreated() => (List.Fill, List.Height) = (Fill, index => heights.GetValueOrDefault(Messages[index], UsualHeight));

    public void Open(NewContainer talk, PlayerProfile partner)
    {
        (history, friend) = (talk, partner);
        heights.Clear();
        Redraw(toEnd: 0);
    }

    /// <summary>Follows what is new only if the player isn't reading further up.</summary>
    public void ShowNewMessages()
    {
        var arriving = Messages[^1] == newest ? null : Messages[^1];
        if (arriving?.Sender == friend?.Id) PageSounds.Play("message_in");
        Redraw(ToEnd < NearEnd ? 0 : null);
        InSight.FirstOrDefault(bubble => bubble.Message == arriving)?.Pop();
    }

    public void ScrollToEnd() => Redraw(toEnd: 0);

    public void SetDeleting(bool value)
    {
        deleting = value;
        Redraw(ToEnd);
    }

    public void DeleteMessage(Message message)
    {
        history?.DeleteMessage(message);
        Redraw(null);
    }

    // Heights that turn out otherwise must not move what is being read: the side that the reader comes from stays.
    protected override void OnLateFrame()
    {
        if (guessedWrong) Redraw(View.Scrolled.Y < scrolledBefore || ToEnd < 1 ? ToEnd : null);
        scrolledBefore = View.Scrolled.Y;
    }

    /// <param name="toEnd">How far above the end the view is to stand; none keeps its distance from the beginning.</param>
    void Redraw(float? toEnd)
    {
        (Silence.Shown, newest) = (Messages.Count == 0, Messages.LastOrDefault());
        do
        {
            guessedWrong = false;
            List.Count = Messages.Count;
            if (toEnd is not { } distance) continue;
            View.ScrollTo(new Vec(0, View.Hidden.Y - distance));
            List.Refresh();
        }
        while (guessedWrong);
    }

    void Fill(SceneObject row, int index)
    {
        var (message, bubble) = (Messages[index], row.Get<MessagePresenter>()!);
        bool asLast = index == Messages.Count - 1 || Messages[index + 1].Sender != message.Sender;
        float height = bubble.UpdatePresenter(this, message, message.Sender == friend!.Id ? friend : null, asLast, deleting);
        guessedWrong |= height != heights.GetValueOrDefault(message, UsualHeight);
        heights[message] = height;
    }
}
