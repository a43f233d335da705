using Zeza.Engine;

namespace Zeza.Common.Zeza_Level_398.Puzzle1;

/// <summary>A bed of sand for one mould plate. The plate with its name belongs on it.</summary>
public sealed class Points : Component, IDropTarget
{
    /// <summary>From where a plate may come here.</summary>
    public List<Points> MoveablePoints = [];

    public SceneObject? currentObject { get; set; }

    public bool isFull => currentObject is not null;

    // The pull that began on another bed was the first tap; letting go here is the second.
    void IDropTarget.OnDrop(PointerEvent e)
    {
        if (e.Dragged.Alive()?.Get<Points>() is { isFull: true } from && from != this) Get<Button>()?.Click();
    }
}
