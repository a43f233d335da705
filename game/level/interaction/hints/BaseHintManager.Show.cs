using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

// How a hint is shown: first its target is brought into view, then pointed at.
public partial class BaseHintManager
{
    bool coversBar;
    LevelView shownIn;
    SceneObject? pointedAt; // if it belongs to no clue

    public override void ShowPopUpHint(NextHint hint)
    {
        if (Places.OpenView is { } view && hint.Place is { } place && place == WayOut().Place) deadEnds.Add(view, leftFor: null);
        IsRedirect = hint.LeadsAway == true || hint.Clue?.Button.Alive() is { } button && Places.LiesElsewhere(button.Object);
        base.ShowPopUpHint(hint);
        if (hint.Place.Alive() is { ShownInScene: true } target) GoWith(target);
    }

    // A clue knows itself when it was followed.
    void GoWith(SceneObject place)
    {
        (IsShowingHint, shownIn, pointedAt) = (true, BaseLevelManager.View, place);
        place.Get<Button>()?.OnClick.Add(HideHintGameObject);
    }

    private protected override void AskForPayment() => BaseLevelManager.MainContainerLevelManager.OnClickHintButton();

    private protected override void BringIntoView(HintClueObjects clue)
    {
        if (Places.OpenView is { } view && clue.Button.Alive() is { } button && !Places.ViewsAround(button.Object).Contains(view)) deadEnds.Add(view, clue);
        ShowAllOfBGIfNeeded(clue);
        ChangeBGIfNeeded(clue);
    }

    private protected override void Present(HintClueObjects clue)
    {
        shownIn = BaseLevelManager.View;
        // What lies in a closed view is found through the spot that opens it.
        if (clue.Button.Alive()?.Object is { } thing && Places.Towards(thing) is var spot && spot != thing)
        {
            DisplayHintAt(spot.WorldAt);
            return;
        }
        switch (clue.HintType)
        {
            case HintType.BG: OnShowHintTypeBG(clue); break;
            case HintType.ZoomShot: OnShowHintTypeZoomShot(clue); break;
            case HintType.Inventory: OnShowHintTypeInventory(clue); break;
            case HintType.InnerPanel: OnShowHintTypeInnerPanel(clue); break;
            case HintType.DirectCollect: OnShowHintTypeDirectCollect(clue); break;
            case HintType.Solving: OnShowHintTypeSolving(clue); break;
            case HintType.Custom: OnShowHintTypeCustom(clue); break;
        }
    }

    public virtual void OnShowHintTypeBG(HintClueObjects currentHintClue) => DisplayHintAt(currentHintClue.Button);
    public virtual void OnShowHintTypeZoomShot(HintClueObjects currentHintClue) => DisplayHintAt(currentHintClue.Button);
    public virtual void OnShowHintTypeDirectCollect(HintClueObjects currentHintClue) => DisplayHintAt(currentHintClue.Button);

    public virtual void OnShowHintTypeInventory(HintClueObjects currentHintClue)
    {
        if (DisplayHintAtSlot(currentHintClue)) DisplayHandHint(currentHintClue);
    }

    public virtual void OnShowHintTypeInnerPanel(HintClueObjects currentHintClue) => DisplayHintAtSlot(currentHintClue);

    // Only the level knows where these are.
    public virtual void OnShowHintTypeSolving(HintClueObjects currentHintClue) { }
    public virtual void OnShowHintTypeCustom(HintClueObjects currentHintClue) { }

    // A background zoomed by hand may hide the target.
    void ShowAllOfBGIfNeeded(HintClueObjects clue)
    {
        if (!BaseLevelManager.HasBGPinchZoom || BaseLevelManager.IsInZoomShot || BaseLevelManager.IsInInnerPanel) return;
        var view = MainCamera.Alive() ?? Stage.Sight.Main;
        if (clue.HintType != HintType.Inventory && clue.Button.Alive() is { } button && CheckIfInsideViewport(view.ToShareOfScreen(button.Object.WorldAt))) return;
        BaseLevelManager.RevertZezaScrollRectScale();
    }

    /// <summary>Whether a pointer at this place would lie clear of the buttons at the edges; the place is a share of the screen's width and height.</summary>
    public bool CheckIfInsideViewport(Vec position) => position.Y switch
    {
        > 0.2f and < 0.8f => position.X is > 0.15f and < 0.95f,
        >= 0.05f and <= 0.2f => position.X is > 0.25f and < 0.8f,
        >= 0.8f and <= 0.95f => position.X is >= 0.3f and <= 0.8f,
        _ => false,
    };

    /// <summary>Leaves the open view, or changes the background, for a clue that lies elsewhere.</summary>
    public void ChangeBGIfNeeded(HintClueObjects currentHintClue)
    {
        if (!IsRedirect) return;
        IsRedirect = false;
        if (BackgroundOf(currentHintClue) is not { } background) return;
        if (background != BaseLevelManager.CurrentBGIndex)
        {
            BaseLevelManager.ChangeToBG(background, false);
            return;
        }
        if (!BaseLevelManager.IsInZoomShot && !BaseLevelManager.IsInInnerPanel) return;
        BaseLevelManager.RevertZezaScrollRectScale();
        if (BaseLevelManager.IsInZoomShot) BaseLevelManager.ZoomShotManager.CloseAllZoomShots(false);
        else BaseLevelManager.InnerPanelManager.CloseCurrentInnerPanel(false);
    }

    // None for a clue behind the end of the last background's.
    int? BackgroundOf(HintClueObjects clue)
    {
        int place = HintClueObjects.IndexOf(clue), background = HintBGStartIndex.FindLastIndex(start => start <= place);
        return background >= 0 && background < HintBGStartIndex.Count - 1 ? background : null;
    }

    void DisplayHintAt(Button? button)
    {
        if (button.Alive() is { } target) DisplayHintAt(target.Object.WorldAt);
    }

    bool DisplayHintAtSlot(HintClueObjects clue)
    {
        if (BaseLevelManager.InventoryManager.Alive() is null) return false;
        if (DisplayHintAtSlot(BaseLevelManager.InventoryObjectManager.FindInventoryObject(clue.InventoryObjectUniqueID))) return true;
        DisplayHintAt(clue.Button);
        return false;
    }

    // Scrolls the bar to an item and points at it, if it is there.
    bool DisplayHintAtSlot(InventoryObjects? item)
    {
        if (item?.InventorySlot.Alive() is not { IsOnBar: true } slot) return false;
        BaseLevelManager.InventoryManager!.ShowSlot(slot);
        InitialPosition = slot.Object.WorldAt;
        DisplayHintAt(InitialPosition);
        return true;
    }

    /// <summary>Lets the hand carry the item to where it belongs.</summary>
    public void DisplayHandHint(HintClueObjects hintClue) =>
        Carry(BaseLevelManager.InventoryObjectManager.Alive()?.FindInventoryObject(hintClue.InventoryObjectUniqueID), hintClue.Button.Alive()?.Object.WorldAt ?? Vec.Zero);

    void Carry(InventoryObjects? item, Vec to)
    {
        HandGameObject.Alive()?.Get<Carries>()?.Take(item?.Sprite);
        Glide(MoveCursorObject(to));
    }

    /// <summary>Shows unasked, and for free, that an item is dragged to a place. It keeps out nobody who is doing so already.</summary>
    internal void ShowDrag(InventoryObjects item, Vec to)
    {
        HideHintGameObject();
        if (!DisplayHintAtSlot(item)) return;
        (IsShowingHint, shownIn) = (true, BaseLevelManager.View);
        Carry(item, to);
        CoverBar(false);
    }

    /// <summary>The hand glides from the item to a place until the player does something; the bar waits until it has been seen twice.</summary>
    public IEnumerator MoveCursorObject(Vec finalPos)
    {
        CoverBar(true);
        ShowHandGameObject();
        yield return HandGlide.Twice(HandGameObject, InitialPosition, finalPos, HandGlideDuration);
        CoverBar(false);
        while (true) yield return HandGlide.Twice(HandGameObject, InitialPosition, finalPos, HandGlideDuration);
    }

    // Where the player has gone now, the same place is something else; so it is where the keys of a game have gone.
    void HideAfterLeaving()
    {
        if (!IsShowingHint || shownIn == BaseLevelManager.View && pointedAt is null or { ShownInScene: true }) return;
        HideHintGameObject();
        IsShowingHint = false;
    }

    /// <summary>An Escape takes the pointer away; false if none is seen.</summary>
    public bool TakeEscape()
    {
        if (!IsShowingHint) return false;
        HideHintGameObject();
        IsShowingHint = false;
        return true;
    }

    // Others cover the bar too, so the hand only uncovers it after itself.
    void CoverBar(bool value)
    {
        if (coversBar == value) return;
        coversBar = value;
        BaseLevelManager.SetInventoryCanvasState(value);
    }

    /// <summary>Takes the pointer away, and the hand with it.</summary>
    public override void HideHintGameObject()
    {
        base.HideHintGameObject();
        CoverBar(false);
        pointedAt.Alive()?.Get<Button>()?.OnClick.Remove(HideHintGameObject);
        pointedAt = null;
    }
}
