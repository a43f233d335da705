using Zeza.Engine;

namespace Orun_Plix;

/// <summary>One bubble of a talk, as large as its text: the friend's at the left, the player's at the right.</summary>
public sealed class MessagePresenter : Component
{
    const float Widest = 470, Margin = 20, Head = 31, Foot = 34, BesidePortrait = 62, BetweenGroups = 8;

    public required Label Nickname, Content, SendTime;
    public required Picture Bubble, PortraitImage;
    public required SceneObject PortraitObject, DeleteButton;

    /// <summary>The friend's bubble without its tail and with it, then the player's.</summary>
    public List<Image> Shapes = [];

    MessageContainer? container;

    public Message? Message { get; private set; }

    /// <summary>Draws a message, and tells the height that it takes.</summary>
    /// <param name="friend">Who wrote it; none for the player himself.</param>
    /// <param name="asLast">Only the last of one writer's bubbles in a row has a tail and his portrait.</param>
    public float UpdatePresenter(MessageContainer talk, Message message, PlayerProfile? friend, bool asLast, bool deleting)
    {
        (container, Message) = (talk, message);
        var writer = friend ?? PlayerProfile.Own;
        (Nickname.Text, Content.Text, SendTime.Text) = (writer.Name, message.Content, Message.TimeOfDay(message.Time));
        (PortraitObject.Shown, DeleteButton.Shown) = (asLast, deleting);
        PortraitImage.Image = writer.Portrait;
        Bubble.Image = Shapes[(friend is null ? 2 : 0) + (asLast ? 1 : 0)];

        Content.Object.Size = new Vec(Widest, 0);
        var text = Content.TextSize;
        float width = MathF.Ceiling(Math.Clamp(Math.Max(text.X + 2, Nickname.TextSize.X + SendTime.TextSize.X + Margin), 0, Widest));
        float height = Head + MathF.Ceiling(text.Y) + Foot, side = friend is null ? 1 : -1, edge = Object.Size.X / 2;
        Content.Object.Size = new Vec(width, 0);
        Stage.Tweens.KillOf(Bubble.Object);
        (Bubble.Object.Size, Bubble.Object.Scale) = (new Vec(width + 2 * Margin + 8, height), Vec.One);
        Bubble.Object.At = new Vec(side * (edge - BesidePortrait - Bubble.Object.Size.X / 2), -height / 2);
        Content.Object.At = new Vec(0, height / 2 - Head);
        Nickname.Object.At = new Vec(-width / 2, height / 2 - 18);
        SendTime.Object.At = new Vec(width / 2, height / 2 - 18);
        PortraitObject.At = new Vec(side * (edge - 32), 26 - height);
        DeleteButton.At = new Vec(Bubble.Object.At.X - side * (Bubble.Object.Size.X / 2 + 30), 6 - height / 2);
        return height + (asLast ? BetweenGroups : -BetweenGroups);
    }

    /// <summary>Grows, as a message that has just come.</summary>
    public void Pop()
    {
        Bubble.Object.Scale = Vec.One * 0.6f;
        Bubble.Object.ScaleTo(1, 0.2f).With(Ease.OutBack).InRealTime();
    }

    public void OnDeleteButtonClick() => container?.DeleteMessage(Message!);
}
