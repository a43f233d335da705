using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Covers the level while something moves or somebody speaks: what the player does meanwhile comes too early.</summary>
public sealed class BusyCover : LevelPart, IPressable, IClickable, IDraggable
{
    EarlyTap EarlyTap => field ??= Stage.Find.First<EarlyTap>(hiddenToo: true)!;

    bool IDraggable.GoesAlong => false;

    void IPressable.OnPress(PointerEvent e) => EarlyTap.Begin(e);
    void IClickable.OnClick(PointerEvent e) => EarlyTap.Tapped(e);
    void IDraggable.OnDrag(PointerEvent e) { }
    void IDraggable.OnDragEnd(PointerEvent e) => EarlyTap.Dropped(e);
}
