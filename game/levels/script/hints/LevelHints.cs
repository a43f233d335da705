namespace Zeza_Common;

/// <summary>The hints of a level with rules of its own, told as tables. Where they say nothing, hints go by the order of the clues.</summary>
/// <remarks>A table is made anew for each request, so its conditions are plain values of that moment.</remarks>
public abstract partial class LevelHints : NewBaseHintManager
{
    // The request that is being answered: the clue it is about, and what hints would do by themselves.
    (HintClueObjects? Clue, Action ByOrder) asked = (null, () => { });

    // By the number of the background.
    protected virtual HintRules BGHints => [];

    // By the clue whose view is open.
    protected virtual HintRules ZoomShotHints => [];
    protected virtual HintRules InnerPanelHints => [];

    // By the clue that comes next in the open view, for clues of one type.
    protected virtual HintRules NextBG => [];
    protected virtual HintRules NextZoomShot => [];
    protected virtual HintRules NextDirectCollect => [];
    protected virtual HintRules NextInventory => [];
    protected virtual HintRules NextInventoryInPanel => [];

    // By the number of the solving: that comes next in the open view, and that is shown.
    protected virtual HintRules NextSolving => [];
    protected virtual HintRules NextSolvingInPanel => [];
    protected virtual HintRules SolvingHints => [];

    // By the clue that is shown.
    protected virtual HintRules InventoryHints => [];
    protected virtual HintRules CustomHints => [];

    protected virtual ClueGroup[] Groups => [];

    /// <summary>By the clue that the player has reached, after its group: for what no group can tell.</summary>
    protected virtual HintRules Reached => [];

    public override void ShowBGHint() => Follow(BGHints, BaseLevelManager.CurrentBGIndex, GetCurrentHintInOrder(), base.ShowBGHint);
    public override void ShowZoomShotHint() => Follow(ZoomShotHints, SelectedHint?.UniqueID, SelectedHint, base.ShowZoomShotHint);
    public override void ShowInnerPanelHint() => Follow(InnerPanelHints, SelectedHint?.UniqueID, SelectedHint, base.ShowInnerPanelHint);

    public override void ZoomShotHintTypeBG(HintClueObjects next) => ByClue(NextBG, next, base.ZoomShotHintTypeBG);
    public override void ZoomShotHintTypeZoomShot(HintClueObjects next) => ByClue(NextZoomShot, next, base.ZoomShotHintTypeZoomShot);
    public override void ZoomShotHintTypeDirectCollect(HintClueObjects next) => ByClue(NextDirectCollect, next, base.ZoomShotHintTypeDirectCollect);
    public override void ZoomShotHintTypeInventory(HintClueObjects next) => ByClue(NextInventory, next, base.ZoomShotHintTypeInventory);
    public override void InnerPanelHintTypeInventory(HintClueObjects next) => ByClue(NextInventoryInPanel, next, base.InnerPanelHintTypeInventory);
    public override void OnShowHintTypeInventory(HintClueObjects clue) => ByClue(InventoryHints, clue, base.OnShowHintTypeInventory);
    public override void OnShowHintTypeCustom(HintClueObjects clue) => ByClue(CustomHints, clue, base.OnShowHintTypeCustom);

    public override void ZoomShotHintTypeSolving(HintClueObjects next) => BySolving(NextSolving, next, base.ZoomShotHintTypeSolving);
    public override void InnerPanelHintTypeSolving(HintClueObjects next) => BySolving(NextSolvingInPanel, next, base.InnerPanelHintTypeSolving);
    public override void OnShowHintTypeSolving(HintClueObjects clue) => BySolving(SolvingHints, clue, base.OnShowHintTypeSolving);

    void ByClue(HintRules table, HintClueObjects clue, Action<HintClueObjects> byOrder) => Follow(table, clue.UniqueID, clue, () => byOrder(clue));
    void BySolving(HintRules table, HintClueObjects clue, Action<HintClueObjects> byOrder) => Follow(table, clue.SolvingHintID, clue, () => byOrder(clue));

    void Follow(HintRules table, int? entry, HintClueObjects? clue, Action byOrder)
    {
        var outer = asked;
        asked = (clue, byOrder);
        try
        {
            var act = table.GetValueOrDefault(entry ?? -1, []).FirstOrDefault(rule => rule.Holds, Base).Act;
            if (IsForeseeing) Choice.DoOnlyChoicesOf(act);
            else act();
        }
        finally
        {
            asked = outer;
        }
    }

    public override void LoadFromSaveData()
    {
        base.LoadFromSaveData();
        foreach (var group in Groups) Finish(group);
    }

    public override void OnObjectHintCompleted(HintClueObjects clue)
    {
        foreach (var group in Groups.Where(group => group.Members.Contains(clue.UniqueID)))
        {
            SelectClue(group.Parent);
            if (group.Next is { } next) LinkClue(group.Parent, next);
            Finish(group);
        }
        ByClue(Reached, clue, base.OnObjectHintCompleted);
    }

    void Finish(ClueGroup group)
    {
        if (!group.Completes || !Done(group.Needs)) return;
        CompleteGivenHints(group.Parent);
        if (group.Closes) CloseClue(group.Parent);
    }
}
