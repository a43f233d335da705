using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_415;

/// <summary>A place on the roundabout.</summary>
public sealed class ArrowSlot
{
    /// <summary>The sign that stands here at the start.</summary>
    public required SceneObject Arrow;

    /// <summary>It lies in the headlights: a sign can be tapped here.</summary>
    public bool isClickable;

    /// <summary>A sign that leaves it can't be seen on its way, and comes back with another arrow.</summary>
    public bool isLastObject;
}

/// <summary>A road sign that comes round again and again.</summary>
public sealed class MovingArrow
{
    public required SceneObject Object { get; init; }

    /// <summary>The number of the place from which it goes on to the next.</summary>
    public int Slot { get; internal set; }

    /// <summary>Where it points: 0 is right, 1 up, 2 left, 3 down.</summary>
    public int diraction { get; internal set; }
}
