using Zeza.Engine;

namespace Zeza_Common;

// Which hint is next. Nothing here shows, pays or keeps anything: each operation returns a hint, and levels override those in which their own rules come first.
public partial class BaseHintManager
{
    /// <summary>The next thing to do from where the player is.</summary>
    public override NextHint ShowHint() => PossibleOr(NotYetDone(HintFrom(SelectedHint)));

    // A clue that is done hands the request on to what comes after it. Where they hand it round in a circle, nothing is left to do in the open view.
    private protected NextHint NotYetDone(NextHint hint)
    {
        List<HintClueObjects>? passed = null;
        bool leadsAway = hint.LeadsAway ?? false;
        while (hint.Clue is { IsCompleted: true } done)
        {
            if (passed?.Contains(done) == true) return WayOut();
            (passed ??= []).Add(done);
            hint = HintFrom(done);
            leadsAway = hint.LeadsAway ?? leadsAway;
        }
        return hint with { LeadsAway = leadsAway };
    }

    NextHint HintFrom(HintClueObjects? open)
    {
        if (BaseLevelManager.IsInZoomShot) return ShowZoomShotHint(open);
        return BaseLevelManager.IsInInnerPanel ? ShowInnerPanelHint(open) : ShowBGHint();
    }

    NextHint WayOut()
    {
        if (BaseLevelManager.IsInZoomShot) return ShowZoomShotCloseButton();
        return BaseLevelManager.IsInInnerPanel ? ShowInnerPanelCloseButton() : default;
    }

    public NextHint ShowZoomShotCloseButton() => new() { Place = BaseLevelManager.ZoomShotManager.ZoomShotFramePanel.closeButton.Alive()?.Object };
    public NextHint ShowInnerPanelCloseButton() => new() { Place = BaseLevelManager.InnerPanelManager.InnerPanelFrame.closeButton.Alive()?.Object };

    public virtual NextHint ShowBGHint() => GetCurrentHintInOrder() is { } clue ? Redirected(clue) ?? clue : default;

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

    /// <param name="open">The clue whose view is open.</param>
    public virtual NextHint ShowZoomShotHint(HintClueObjects? open)
    {
        if (open is { CanClick: true, IsClose: true }) return ShowZoomShotCloseButton();
        if (NextInView(open) is not { } next) return default;
        return Redirected(next) ?? next.HintType switch
        {
            HintType.BG => ZoomShotHintTypeBG(next),
            HintType.ZoomShot => ZoomShotHintTypeZoomShot(next),
            HintType.Inventory => ZoomShotHintTypeInventory(next),
            HintType.InnerPanel => ZoomShotHintTypeInnerPanel(next),
            HintType.DirectCollect => ZoomShotHintTypeDirectCollect(next),
            HintType.Solving => ZoomShotHintTypeSolving(next),
            HintType.Custom => ZoomShotHintTypeCustom(next),
            _ => default,
        };
    }

    public virtual NextHint ZoomShotHintTypeBG(HintClueObjects nextHintClue) => Away(nextHintClue);
    public virtual NextHint ZoomShotHintTypeZoomShot(HintClueObjects nextHintClue) => nextHintClue;
    public virtual NextHint ZoomShotHintTypeInventory(HintClueObjects nextHintClue) => ItemHint(nextHintClue);
    public virtual NextHint ZoomShotHintTypeInnerPanel(HintClueObjects nextHintClue) => nextHintClue;
    public virtual NextHint ZoomShotHintTypeDirectCollect(HintClueObjects nextHintClue) => nextHintClue;
    public virtual NextHint ZoomShotHintTypeSolving(HintClueObjects nextHintClue) => nextHintClue;
    public virtual NextHint ZoomShotHintTypeCustom(HintClueObjects nextHintClue) => nextHintClue;

    /// <param name="open">The clue whose view is open.</param>
    public virtual NextHint ShowInnerPanelHint(HintClueObjects? open)
    {
        if (open is { CanClick: true, IsClose: true }) return ShowInnerPanelCloseButton();
        if (NextInView(open) is not { } next) return default;
        return Redirected(next) ?? next.HintType switch
        {
            HintType.BG => InnerPanelHintTypeBG(next),
            HintType.ZoomShot => InnerPanelHintTypeZoomShot(next),
            HintType.Inventory => InnerPanelHintTypeInventory(next),
            HintType.InnerPanel => InnerPanelHintTypeInnerPanel(next),
            HintType.DirectCollect => InnerPanelHintTypeDirectCollect(next),
            HintType.Solving => InnerPanelHintTypeSolving(next),
            HintType.Custom => InnerPanelHintTypeCustom(next),
            _ => default,
        };
    }

    public virtual NextHint InnerPanelHintTypeBG(HintClueObjects nextHintClue) => Away(nextHintClue);
    public virtual NextHint InnerPanelHintTypeZoomShot(HintClueObjects nextHintClue) => nextHintClue;
    public virtual NextHint InnerPanelHintTypeInventory(HintClueObjects nextHintClue) => ItemHint(nextHintClue);
    public virtual NextHint InnerPanelHintTypeInnerPanel(HintClueObjects nextHintClue) => nextHintClue;
    public virtual NextHint InnerPanelHintTypeDirectCollect(HintClueObjects nextHintClue) => nextHintClue;
    public virtual NextHint InnerPanelHintTypeSolving(HintClueObjects nextHintClue) => nextHintClue;
    public virtual NextHint InnerPanelHintTypeCustom(HintClueObjects nextHintClue) => nextHintClue;

    HintClueObjects? NextInView(HintClueObjects? open) => open is { CanClick: true } ? GetHintClueObject(open.NextHintID) : null;

    /// <summary>A clue that may lie elsewhere: the open view is closed for it, or the background changed.</summary>
    private protected static NextHint Away(HintClueObjects? clue) => new() { Clue = clue, LeadsAway = true };

    // An item that the player doesn't have must be found first, unless it has served already.
    NextHint ItemHint(HintClueObjects clue)
    {
        if (clue.IsCompleted || IsHeld(clue.InventoryObjectUniqueID)) return clue;
        return Away(clue.RedirectHintID == -1 ? GetCurrentHintInOrder() : GetHintClueObject(clue.RedirectHintID));
    }

    /// <summary>Whether the player has an item of a kind on the bar.</summary>
    protected bool IsHeld(int inventoryObjectID) =>
        BaseLevelManager.InventoryObjectManager.FindInventoryObject(inventoryObjectID) is { CurrentCount: > 0 } kind && kind.InventorySlot is not { CurrentCount: 0 };

    // What a clue's own list of others puts before it; null if it has none.
    NextHint? Redirected(HintClueObjects clue)
    {
        if (clue is { UseRedirectHints: true, RedirectHints.Count: > 0 }) return ShowAutoRedirectHint(clue);
        if (clue is { UseCustomRedirectHints: true, CustomRedirectHints.Count: > 0 }) return ShowAutoCustomRedirectHint(clue);
        return null;
    }

    public virtual NextHint ShowAutoRedirectHint(HintClueObjects hintClue)
    {
        foreach (var way in hintClue.RedirectHints)
            if (GetHintClueObject(way.HintID) is { IsCompleted: false } open) return new() { Clue = open, LeadsAway = way.IsRedirect };
        return hintClue;
    }

    public virtual NextHint ShowAutoCustomRedirectHint(HintClueObjects hintClue)
    {
        foreach (var way in hintClue.CustomRedirectHints)
            if (GetHintClueObject(way.CheckHintID) is { IsCompleted: false }) return new() { Clue = GetHintClueObject(way.RedirectHintID), LeadsAway = way.IsRedirect };
        return hintClue;
    }
}
