using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Covers the level while something moves or somebody speaks: what the player does meanwhile comes too early.</summary>
public sealed class BusyCover : LevelPart, IPressable, IClickable, IDraggable, IDropTarget
{
    EarlyTap EarlyTap => field ??= Stage.Find.First<EarlyTap>(hiddenToo: true)!;

    /// <summary>What a tap does where nothing else could be meant, as the next line of a talk.</summary>
    public Button? Else;

    bool IDraggable.GoesAlong => false;

    void IPressable.OnPress(PointerEvent e) => EarlyTap.Begin(e);

    void IClickable.OnClick(PointerEvent e)
    {
        if (Else.Alive() is { Object.ShownInScene: true } key && EarlyTap.MeansNothing(e.At)) key.Click();
        else EarlyTap.Tapped(e);
    }

    void IDraggable.OnDrag(PointerEvent e) { }
    void IDraggable.OnDragEnd(PointerEvent e) => EarlyTap.Dropped(e);

    void IDropTarget.OnDrop(PointerEvent e)
    {
        if (e.Dragged.Alive() is { } thing && thing.Get<IUsable>() is not null) EarlyTap.LetGo(thing, e.At);
    }
}
