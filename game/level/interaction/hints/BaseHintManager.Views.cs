/*
 * Works out the next step from the clue whose close-up or inner panel is open. Both entry points
 * meet in NextInView, which first settles whether the view still gives hints, then takes the clue
 * named by NextHintID and hands it to an overridable method for its type and kind of view. The
 * answer is only a NextHint: a clue, or a Place for a close button. ShowPopUpHint later acts on
 * it, and LeadsAway tells it that the view may be left.
 */
using Zeza.Engine;

namespace Zeza_Common;

// What the level plans in an open close-up or inner panel. A level can override this for each type of clue by itself.
public partial class BaseHintManager
{
    /// <param name="open">The clue whose view is open.</param>
    public virtual NextHint ShowZoomShotHint(HintClueObjects? open) => NextInView(open, isPanel: false);

    /// <param name="open">The clue whose view is open.</param>
    public virtual NextHint ShowInnerPanelHint(HintClueObjects? open) => NextInView(open, isPanel: true);

    NextHint NextInView(HintClueObjects? open, bool isPanel)
    {
        if (open is null) return default;
        if (!open.CanClick) return NextHint.Nothing;
        // CanClick is tested before this, so a clue with CanClick off and IsClose on gives no hint
        // at all, not the way out.
        if (open.IsClose) return isPanel ? ShowInnerPanelCloseButton() : ShowZoomShotCloseButton();
        if (GetHintClueObject(open.NextHintID) is not { } next) return default;
        // A redirect wins over the clue's type, so the overridable methods below run only when
        // Redirected returns null.
        return Redirected(next) ?? next.HintType switch
        {
            HintType.BG => isPanel ? InnerPanelHintTypeBG(next) : ZoomShotHintTypeBG(next),
            HintType.ZoomShot => isPanel ? InnerPanelHintTypeZoomShot(next) : ZoomShotHintTypeZoomShot(next),
            HintType.Inventory => isPanel ? InnerPanelHintTypeInventory(next) : ZoomShotHintTypeInventory(next),
            HintType.InnerPanel => isPanel ? InnerPanelHintTypeInnerPanel(next) : ZoomShotHintTypeInnerPanel(next),
            HintType.DirectCollect => isPanel ? InnerPanelHintTypeDirectCollect(next) : ZoomShotHintTypeDirectCollect(next),
            HintType.Solving => isPanel ? InnerPanelHintTypeSolving(next) : ZoomShotHintTypeSolving(next),
            HintType.Custom => isPanel ? InnerPanelHintTypeCustom(next) : ZoomShotHintTypeCustom(next),
            _ => NextHint.Nothing,
        };
    }

    /// <summary>
    /// A background clue is marked as leading away, so ShowPopUpHint sets IsRedirect and
    /// ChangeBGIfNeeded may close the view. The types returned unmarked get that only if their
    /// button lies elsewhere.
    /// </summary>
    public virtual NextHint ZoomShotHintTypeBG(HintClueObjects nextHintClue) => Away(nextHintClue);
    public virtual NextHint ZoomShotHintTypeZoomShot(HintClueObjects nextHintClue) => nextHintClue;
    public virtual NextHint ZoomShotHintTypeInventory(HintClueObjects nextHintClue) => ItemHint(nextHintClue);
    public virtual NextHint ZoomShotHintTypeInnerPanel(HintClueObjects nextHintClue) => nextHintClue;
    public virtual NextHint ZoomShotHintTypeDirectCollect(HintClueObjects nextHintClue) => nextHintClue;
    public virtual NextHint ZoomShotHintTypeSolving(HintClueObjects nextHintClue) => nextHintClue;
    public virtual NextHint ZoomShotHintTypeCustom(HintClueObjects nextHintClue) => nextHintClue;

    /// <summary>
    /// The panel's answers match the close-up's but are separate methods, so an override for one
    /// kind of view leaves the other as it is.
    /// </summary>
    public virtual NextHint InnerPanelHintTypeBG(HintClueObjects nextHintClue) => Away(nextHintClue);
    public virtual NextHint InnerPanelHintTypeZoomShot(HintClueObjects nextHintClue) => nextHintClue;
    public virtual NextHint InnerPanelHintTypeInventory(HintClueObjects nextHintClue) => ItemHint(nextHintClue);
    public virtual NextHint InnerPanelHintTypeInnerPanel(HintClueObjects nextHintClue) => nextHintClue;
    public virtual NextHint InnerPanelHintTypeDirectCollect(HintClueObjects nextHintClue) => nextHintClue;
    public virtual NextHint InnerPanelHintTypeSolving(HintClueObjects nextHintClue) => nextHintClue;
    public virtual NextHint InnerPanelHintTypeCustom(HintClueObjects nextHintClue) => nextHintClue;

    /// <summary>A clue that may lie elsewhere: the open view is closed for it, or the background changed.</summary>
    private protected static NextHint Away(HintClueObjects? clue) => new() { Clue = clue, LeadsAway = true };

    // An item that the player doesn't have must be found first, unless it has served already.
    NextHint ItemHint(HintClueObjects clue)
    {
        if (clue.IsCompleted || IsHeld(clue.InventoryObjectUniqueID)) return clue;
        // With RedirectHintID 12 an item not held leads to clue 12, whether or not that is
        // completed; with -1, GetCurrentHintInOrder chooses.
        return Away(clue.RedirectHintID == -1 ? GetCurrentHintInOrder() : GetHintClueObject(clue.RedirectHintID));
    }

    /// <summary>Whether the player has an item of a kind on the bar.</summary>
    protected bool IsHeld(int inventoryObjectID) =>
        BaseLevelManager.InventoryObjectManager.FindInventoryObject(inventoryObjectID) is { CurrentCount: > 0 } kind && kind.InventorySlot is not { CurrentCount: 0 };

    /// <summary>
    /// ShowPopUpHint compares a hint's Place with this one to note a dead end, so both must name
    /// the same button object. In the room Place stays null.
    /// </summary>
    NextHint WayOut()
    {
        if (BaseLevelManager.IsInZoomShot) return ShowZoomShotCloseButton();
        return BaseLevelManager.IsInInnerPanel ? ShowInnerPanelCloseButton() : default;
    }

    public NextHint ShowZoomShotCloseButton() => new() { Place = BaseLevelManager.ZoomShotManager.ZoomShotFramePanel.closeButton.Alive()?.Object };
    public NextHint ShowInnerPanelCloseButton() => new() { Place = BaseLevelManager.InnerPanelManager.InnerPanelFrame.closeButton.Alive()?.Object };
}
