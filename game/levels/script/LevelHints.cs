using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The hints of a level with rules of its own, told as tables. Where they say nothing, hints go by the order of the clues.</summary>
/// <remarks>A table is made anew for each request, so its conditions are plain values of that moment.</remarks>
public abstract partial class LevelHints : NewBaseHintManager
{
    // By the number of the background.
    protected virtual HintRules BGHints => [];

    // By the clue whose view is open.
    protected virtual HintRules ZoomShotHints => [];
    protected virtual HintRules InnerPanelHints => [];

    // By the clue that comes next in the open view, for clues of one type.
    protected virtual HintRules NextZoomShot => [];
    protected virtual HintRules NextInventory => [];
    protected virtual HintRules NextInventoryInPanel => [];

    // By the number of the solving.
    protected virtual HintRules NextSolving => [];
    protected virtual HintRules SolvingHints => [];

    // By the clue that is shown.
    protected virtual HintRules CustomHints => [];

    protected virtual ClueGroup[] Groups => [];

    public override void ShowBGHint() => Follow(BGHints, BaseLevelManager.CurrentBGIndex, base.ShowBGHint);
    public override void ShowZoomShotHint() => Follow(ZoomShotHints, SelectedHint?.UniqueID, base.ShowZoomShotHint);
    public override void ShowInnerPanelHint() => Follow(InnerPanelHints, SelectedHint?.UniqueID, base.ShowInnerPanelHint);
    public override void ZoomShotHintTypeZoomShot(HintClueObjects next) => Follow(NextZoomShot, next.UniqueID, () => base.ZoomShotHintTypeZoomShot(next));
    public override void ZoomShotHintTypeInventory(HintClueObjects next) => Follow(NextInventory, next.UniqueID, () => base.ZoomShotHintTypeInventory(next));
    public override void ZoomShotHintTypeSolving(HintClueObjects next) => Follow(NextSolving, next.SolvingHintID, () => base.ZoomShotHintTypeSolving(next));
    public override void InnerPanelHintTypeInventory(HintClueObjects next) => Follow(NextInventoryInPanel, next.UniqueID, () => base.InnerPanelHintTypeInventory(next));
    public override void OnShowHintTypeSolving(HintClueObjects clue) => Follow(SolvingHints, clue.SolvingHintID, () => base.OnShowHintTypeSolving(clue));
    public override void OnShowHintTypeCustom(HintClueObjects clue) => Follow(CustomHints, clue.UniqueID, () => base.OnShowHintTypeCustom(clue));

    static void Follow(HintRules table, int? entry, Action byOrder)
    {
        var rules = table.GetValueOrDefault(entry ?? -1, []);
        (rules.FirstOrDefault(rule => rule.Holds).Act ?? byOrder)();
    }

    public override void LoadFromSaveData()
    {
        base.LoadFromSaveData();
        foreach (var group in Groups) Close(group);
    }

    public override void OnObjectHintCompleted(HintClueObjects clue)
    {
        if (Array.Find(Groups, group => group.Members.Contains(clue.UniqueID)) is not { } group) return;
        SelectedHint = Clue(group.Parent);
        if (Close(group)) CompleteGivenHints(group.Parent);
    }

    // The mark isn't kept in the level's record.
    bool Close(ClueGroup group)
    {
        if (!group.Closes || !Done(group.Members) || Clue(group.Parent) is not { } parent) return false;
        return parent.IsClose = true;
    }
}
