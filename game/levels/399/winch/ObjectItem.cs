using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_399;

/// <summary>A thing from the drowned town that hangs in the winch's net. Its first child is the mark that says it is taken.</summary>
public sealed class ObjectItem : Component
{
    // What the lantern doesn't reach.
    static readonly Colour Dark = new(0.29f, 0.45f, 0.53f);

    Tween? bounce;

    /// <summary>Its kind.</summary>
    public int objectId;

    /// <summary>The stage that it belongs to.</summary>
    public int stageCount;

    public bool canClick
    {
        get;
        internal set
        {
            field = value;
            foreach (var picture in Object.GetInChildren<Picture>(hiddenToo: true)) picture.Colour = value ? Colour.White : Dark;
        }
    }

    public bool isClicked
    {
        get => Object.Children[0].Shown;
        internal set => Object.Children[0].Shown = value;
    }

    internal void Bounce()
    {
        bounce?.Finish();
        bounce = Object.Punch(0.2f, 0.3f);
    }
}
