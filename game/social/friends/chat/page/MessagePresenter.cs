using Zeza.Engine;

namespace Orun_Plix;

/// <summary>One bubble of a talk, as large as its text: the friend's at the left, the player's at the right.</summary>
public sealed class MessagePresenter : Component
{
    // Of a bubble and its text.
    const float Widest = 470, Margin = 20, Tail = 8, Head = 31, NameLine = 18, Foot = 34, BetweenGroups = 8;

    // What stands beside it: the portrait, in from the edge of the talk and up from the bubble's foot.
    const float BesidePortrait = 62, PortraitIn = 32, PortraitUp = 26;

    // At the row's right end, out of sight until the talk slides aside, is the key that deletes it.
    const float KeyColumn = 80, KeyUp = 6;

    public required Label Nickname, Content, SendTime;
    public required Picture Bubble, PortraitImage;
    public required SceneObject PortraitObject, DeleteButton;

    /// <summary>The friend's bubble without its tail and with it, then the player's, then that of a message which waits to be sent.</summary>
    public List<Image> Shapes = [];

    MessageContainer? container;

    public Message? Message { get; private set; }

    /// <summary>Draws a message, and tells the height that it takes.</summary>
    /// <param name="friend">Who wrote it; none for the player himself.</param>
    /// <param name="asLast">Only the last of one writer's bubbles in a row has a tail and his portrait.</param>
    public float UpdatePresenter(MessageContainer talk, Message message, PlayerProfile? friend, bool asLast)
    {
        (container, Message) = (talk, message);
        var writer = friend ?? PlayerProfile.Own;
        (Nickname.Text, Content.Text, SendTime.Text) = (writer.Name, message.Content, Message.TimeOfDay(message.Time));
        PortraitObject.Shown = asLast;
        PortraitImage.Image = writer.Portrait;
        Bubble.Image = Shapes[(message.IsWaiting ? 4 : friend is null ? 2 : 0) + (asLast ? 1 : 0)];
        return Arrange(side: friend is null ? 1 : -1) + (asLast ? BetweenGroups : -BetweenGroups);
    }

    // Gives the bubble's height; all hangs from the row's upper edge.
    float Arrange(float side)
    {
        Content.Object.Size = new Vec(Widest, 0);
        var text = Content.TextSize;
        float nameLine = Nickname.TextSize.X + Margin + SendTime.TextSize.X;
        float width = MathF.Ceiling(Math.Clamp(Math.Max(text.X + 2, nameLine), 0, Widest));
        float height = Head + MathF.Ceiling(text.Y) + Foot;
        float edge = side * Object.Size.X / 2 - (side > 0 ? KeyColumn : 0);

        var bubble = Bubble.Object;
        Stage.Tweens.KillOf(bubble);
        (bubble.Size, bubble.Scale) = (new Vec(width + 2 * Margin + Tail, height), Vec.One);
        bubble.At = new Vec(edge - side * (BesidePortrait + bubble.Size.X / 2), -height / 2);
        (Content.Object.Size, Content.Object.At) = (new Vec(width, 0), new Vec(0, height / 2 - Head));
        Nickname.Object.At = new Vec(-width / 2, height / 2 - NameLine);
        SendTime.Object.At = new Vec(width / 2, height / 2 - NameLine);
        PortraitObject.At = new Vec(edge - side * PortraitIn, PortraitUp - height);
        DeleteButton.At = new Vec((Object.Size.X - KeyColumn) / 2, KeyUp - height / 2);
        return height;
    }

    /// <summary>Grows, as a message that has just come.</summary>
    public void Pop()
    {
        Bubble.Object.Scale = Vec.One * 0.6f;
        Bubble.Object.ScaleTo(1, 0.2f).With(Ease.OutBack).InRealTime();
    }

    public void OnDeleteButtonClick()
    {
        if (!Stage.Pointer.IsDoublePress) container?.DeleteMessage(Message!); // It was meant for the message that lay here before.
    }
}
