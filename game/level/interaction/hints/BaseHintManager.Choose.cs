namespace Zeza_Common;

// Which clue is next: levels override the operations in which their own rules come first.
public partial class BaseHintManager
{
    int walked;

    /// <summary>Looks for the next thing to do and shows it, or has it paid for.</summary>
    public void OnClickHintButton()
    {
        if (!BaseLevelManager.CanShowHint) return;
        // A completed clue hands the request on; where they hand it round in a circle, nothing is left to do in the open view.
        if (walked > HintClueObjects.Count)
        {
            if (BaseLevelManager.IsInZoomShot) ShowZoomShotCloseButton();
            else if (BaseLevelManager.IsInInnerPanel) ShowInnerPanelCloseButton();
            return;
        }
        if (IsShowingHint)
        {
            HideHintGameObject();
            IsShowingHint = false;
        }
        walked++;
        try { ShowHint(); }
        finally { walked--; }
    }

    public virtual void ShowHint()
    {
        if (BaseLevelManager.IsInZoomShot) ShowZoomShotHint();
        else if (BaseLevelManager.IsInInnerPanel) ShowInnerPanelHint();
        else ShowBGHint();
    }

    public virtual void ShowBGHint()
    {
        if (GetCurrentHintInOrder() is not { } clue) return;
        HintIndex = clue.UniqueID;
        if (!Redirect(clue)) ShowPopUpHint(clue);
    }

    /// <summary>The first clue that isn't done, from the present background on.</summary>
    public HintClueObjects? GetCurrentHintInOrder() => GetCurrentHintInOrder(BaseLevelManager.CurrentBGIndex);

    public HintClueObjects? GetCurrentHintInOrder(int BGIndex)
    {
        if (BGIndex < 0 || BGIndex >= HintBGStartIndex.Count) return null;
        int end = Math.Min(HintBGStartIndex[^1], HintClueObjects.Count);
        for (int i = HintBGStartIndex[BGIndex]; i < end; i++)
            if (!HintClueObjects[i].IsCompleted) return HintClueObjects[i];
        return null;
    }

    public virtual void ShowZoomShotHint()
    {
        if (NextInView(ShowZoomShotCloseButton) is not { } next) return;
        switch (next.HintType)
        {
            case HintType.BG: ZoomShotHintTypeBG(next); break;
            case HintType.ZoomShot: ZoomShotHintTypeZoomShot(next); break;
            case HintType.Inventory: ZoomShotHintTypeInventory(next); break;
            case HintType.InnerPanel: ZoomShotHintTypeInnerPanel(next); break;
            case HintType.DirectCollect: ZoomShotHintTypeDirectCollect(next); break;
            case HintType.Solving: ZoomShotHintTypeSolving(next); break;
            case HintType.Custom: ZoomShotHintTypeCustom(next); break;
        }
    }

    public virtual void ZoomShotHintTypeBG(HintClueObjects nextHintClue) => ShowPopUpHint(nextHintClue, true);
    public virtual void ZoomShotHintTypeZoomShot(HintClueObjects nextHintClue) => ShowPopUpHint(nextHintClue);
    public virtual void ZoomShotHintTypeInventory(HintClueObjects nextHintClue) => ShowItemHint(nextHintClue);
    public virtual void ZoomShotHintTypeInnerPanel(HintClueObjects nextHintClue) => ShowPopUpHint(nextHintClue);
    public virtual void ZoomShotHintTypeDirectCollect(HintClueObjects nextHintClue) => ShowPopUpHint(nextHintClue);
    public virtual void ZoomShotHintTypeSolving(HintClueObjects nextHintClue) => ShowPopUpHint(nextHintClue);
    public virtual void ZoomShotHintTypeCustom(HintClueObjects nextHintClue) => ShowPopUpHint(nextHintClue);

    public virtual void ShowInnerPanelHint()
    {
        if (NextInView(ShowInnerPanelCloseButton) is not { } next) return;
        switch (next.HintType)
        {
            case HintType.BG: InnerPanelHintTypeBG(next); break;
            case HintType.ZoomShot: InnerPanelHintTypeZoomShot(next); break;
            case HintType.Inventory: InnerPanelHintTypeInventory(next); break;
            case HintType.InnerPanel: InnerPanelHintTypeInnerPanel(next); break;
            case HintType.DirectCollect: InnerPanelHintTypeDirectCollect(next); break;
            case HintType.Solving: InnerPanelHintTypeSolving(next); break;
            case HintType.Custom: InnerPanelHintTypeCustom(next); break;
        }
    }

    public virtual void InnerPanelHintTypeBG(HintClueObjects nextHintClue) => ShowPopUpHint(nextHintClue, true);
    public virtual void InnerPanelHintTypeZoomShot(HintClueObjects nextHintClue) => ShowPopUpHint(nextHintClue);
    public virtual void InnerPanelHintTypeInventory(HintClueObjects nextHintClue) => ShowItemHint(nextHintClue);
    public virtual void InnerPanelHintTypeInnerPanel(HintClueObjects nextHintClue) => ShowPopUpHint(nextHintClue);
    public virtual void InnerPanelHintTypeDirectCollect(HintClueObjects nextHintClue) => ShowPopUpHint(nextHintClue);
    public virtual void InnerPanelHintTypeSolving(HintClueObjects nextHintClue) => ShowPopUpHint(nextHintClue);
    public virtual void InnerPanelHintTypeCustom(HintClueObjects nextHintClue) => ShowPopUpHint(nextHintClue);

    // The clue after the one whose view is open; none if the way out or a redirected clue is shown instead.
    HintClueObjects? NextInView(Action showWayOut)
    {
        if (SelectedHint is not { CanClick: true } open) return null;
        if (open.IsClose)
        {
            showWayOut();
            return null;
        }
        return GetHintClueObject(open.NextHintID) is { } next && !Redirect(next) ? next : null;
    }

    // An item that the player doesn't have must be found first, unless it has served already.
    void ShowItemHint(HintClueObjects clue)
    {
        if (clue.IsCompleted || IsHeld(clue.InventoryObjectUniqueID)) ShowPopUpHint(clue);
        else ShowPopUpHint(clue.RedirectHintID == -1 ? GetCurrentHintInOrder() : GetHintClueObject(clue.RedirectHintID), true);
    }

    /// <summary>Whether the player has an item of a kind on the bar.</summary>
    protected bool IsHeld(int inventoryObjectID) =>
        BaseLevelManager.InventoryObjectManager.FindInventoryObject(inventoryObjectID) is { CurrentCount: > 0 } kind && kind.InventorySlot is not { CurrentCount: 0 };

    bool Redirect(HintClueObjects clue)
    {
        if (clue is { UseRedirectHints: true, RedirectHints.Count: > 0 }) ShowAutoRedirectHint(clue);
        else if (clue is { UseCustomRedirectHints: true, CustomRedirectHints.Count: > 0 }) ShowAutoCustomRedirectHint(clue);
        else return false;
        return true;
    }

    public virtual void ShowAutoRedirectHint(HintClueObjects hintClue)
    {
        if (hintClue.RedirectHints.Find(entry => IsOpen(entry.HintID)) is { } way) ShowPopUpHint(GetHintClueObject(way.HintID), way.IsRedirect);
        else ShowPopUpHint(hintClue);
    }

    public virtual void ShowAutoCustomRedirectHint(HintClueObjects hintClue)
    {
        if (hintClue.CustomRedirectHints.Find(entry => IsOpen(entry.CheckHintID)) is { } way) ShowPopUpHint(GetHintClueObject(way.RedirectHintID), way.IsRedirect);
        else ShowPopUpHint(hintClue);
    }

    bool IsOpen(int clueID) => GetHintClueObject(clueID) is { IsCompleted: false };

    public void ShowPopUpHint(HintClueObjects? nextHintClue, bool value)
    {
        IsRedirect = value;
        ShowPopUpHint(nextHintClue);
    }

    /// <summary>Shows a clue, or has it paid for if the player sees it for the first time.</summary>
    public void ShowPopUpHint(HintClueObjects? nextHintClue)
    {
        if (nextHintClue is null) return;
        if (nextHintClue.IsCompleted)
        {
            SelectedHint = nextHintClue;
            OnClickHintButton();
            return;
        }
        HintIndex = nextHintClue.UniqueID;
        bool free = nextHintClue.IsFreeHint || nextHintClue.IsShown;
        if (IsForeseeing) wouldCost = !free;
        else if (free) OnHint();
        else BaseLevelManager.MainContainerLevelManager.OnClickHintButton();
    }
}
