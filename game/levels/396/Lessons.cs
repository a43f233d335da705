using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_396;

/// <summary>In the cellar the hand shows how the game is played, once each and for free: a tap, opening an item, a drag from the bar.</summary>
public sealed class Lessons : LevelPart
{
    const int Table = 0, CordOnBar = 10, MagnetToCord = 11;
    const int Cord = 0, Magnet = 1, CordPanel = 2;

    // So long the player has had the chance to do it by himself. Who is new in the room may look about first, and tap what he likes.
    const float Patience = 1.2f, FirstLook = 4;

    (int? Clue, double Since) due;
    bool hasTapped; // and opened something: he knows how

    public required BaseHintManager Hints;

    protected override void OnFrame()
    {
        int? clue = Due();
        if (clue != due.Clue || Stage.Pointer.WentDown) due = (clue, Stage.Time.Now);
        if (clue is null || Stage.Time.Now < due.Since + (clue == Table ? FirstLook : Patience)) return;
        (Hints.HintIndex, Hints.IsRedirect) = (clue.Value, false);
        Hints.OnHint();

        // Nobody asked for this hand, so it must not keep out a player who is already doing what it shows.
        BaseLevelManager.SetInventoryCanvasState(false);
    }

    int? Due()
    {
        var level = BaseLevelManager;
        hasTapped |= level.IsInZoomShot;
        if (level is not { CurrentBGIndex: 0, CanShowHint: true, IsInZoomShot: false } || level.InventoryManager!.IsDragging) return null;
        int? clue = (level.InnerPanelManager.OpenedInnerPanel?.UniqueID, Holds(Cord) && Holds(Magnet)) switch
        {
            (null, true) => CordOnBar,
            (null, false) when !hasTapped => Table,
            (CordPanel, true) => MagnetToCord,
            _ => null,
        };
        if (clue is not { } id || Hints.GetHintClueObject(id) is not { IsShown: false, IsCompleted: false }) return null;
        return NothingLiesOver() ? clue : null;
    }

    bool Holds(int item) => BaseLevelManager.InventoryObjectManager.FindInventoryObject(item)!.InventorySlot.CurrentCount > 0;

    // Neither a cut-scene, nor the phone, nor a page.
    bool NothingLiesOver() => Stage.Pointer.Under(Hints.HintButton!.Object.CanvasAt)?.IsBelow(Hints.HintButton.Object) == true
        && (PageKeys.Topmost is not { } page || page.Escape == BaseLevelManager.InnerPanelManager.InnerPanelFrame.closeButton);
}
