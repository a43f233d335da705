using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Shows how things are used: who taps one on the bar and then the place where it belongs sees the hand carry it there, until he has dragged one into the scene himself.</summary>
public sealed class DragLesson : LevelPart
{
    const string Learnt = "HasDraggedIntoScene";

    SceneObject? pressed;
    InventoryObjects? chosen;

    InventoryManager Bar => BaseLevelManager.InventoryManager!;

    protected override void OnStarted() => On = !Stage.Prefs.Has(Learnt);

    protected override void OnFrame()
    {
        // The panel of a thing on the bar isn't the scene: what meets there has lain side by side.
        if (Bar.CurrentInventoryItem.Alive() is { Object.Shown: true } && BaseLevelManager.InnerPanelManager.OpenedInnerPanel is null)
        {
            Stage.Prefs.Set(Learnt, 1);
            On = false;
            return;
        }
        if (Stage.Pointer.WentDown) pressed = Stage.Pointer.Under(Stage.Pointer.At);
        if (Stage.Pointer.WentUp && !Bar.IsDragging && pressed.Alive() is { } thing) OnTapped(thing);
    }

    void OnTapped(SceneObject thing)
    {
        if (chosen is not null && Get<ItemAnswers>()!.LeadsCloser(chosen, thing)) return;
        if (thing.GetInParents<InventorySlot>() is { } slot) chosen = slot.InventoryObject;
        else if (chosen is not null && thing.GetInParents<Canvas>() is null)
        {
            if (BaseLevelManager.AnimationManager.Takes(chosen, thing)) BaseLevelManager.BaseHintManager.Alive()?.ShowDrag(chosen, Stage.Pointer.World);
            else chosen = null;
        }
    }
}
