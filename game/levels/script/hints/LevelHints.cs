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

    public override NextHint ShowBGHint() => Choose(BGHints, BaseLevelManager.CurrentBGIndex, GetCurrentHintInOrder(), _ => base.ShowBGHint());
    public override NextHint ShowZoomShotHint(HintClueObjects? open) => Choose(ZoomShotHints, open?.UniqueID, open, base.ShowZoomShotHint);
    public override NextHint ShowInnerPanelHint(HintClueObjects? open) => Choose(InnerPanelHints, open?.UniqueID, open, base.ShowInnerPanelHint);

    public override NextHint ZoomShotHintTypeBG(HintClueObjects next) => Choose(NextBG, next.UniqueID, next, base.ZoomShotHintTypeBG!);
    public override NextHint ZoomShotHintTypeZoomShot(HintClueObjects next) => Choose(NextZoomShot, next.UniqueID, next, base.ZoomShotHintTypeZoomShot!);
    public override NextHint ZoomShotHintTypeDirectCollect(HintClueObjects next) => Choose(NextDirectCollect, next.UniqueID, next, base.ZoomShotHintTypeDirectCollect!);
    public override NextHint ZoomShotHintTypeInventory(HintClueObjects next) => Choose(NextInventory, next.UniqueID, next, base.ZoomShotHintTypeInventory!);
    public override NextHint ZoomShotHintTypeSolving(HintClueObjects next) => Choose(NextSolving, next.SolvingHintID, next, base.ZoomShotHintTypeSolving!);
    public override NextHint InnerPanelHintTypeInventory(HintClueObjects next) => Choose(NextInventoryInPanel, next.UniqueID, next, base.InnerPanelHintTypeInventory!);
    public override NextHint InnerPanelHintTypeSolving(HintClueObjects next) => Choose(NextSolvingInPanel, next.SolvingHintID, next, base.InnerPanelHintTypeSolving!);

    public override void OnShowHintTypeInventory(HintClueObjects clue) => Show(InventoryHints, clue.UniqueID, clue, base.OnShowHintTypeInventory);
    public override void OnShowHintTypeCustom(HintClueObjects clue) => Show(CustomHints, clue.UniqueID, clue, base.OnShowHintTypeCustom);
    public override void OnShowHintTypeSolving(HintClueObjects clue) => Show(SolvingHints, clue.SolvingHintID, clue, base.OnShowHintTypeSolving);

    private protected override bool CanBeDone(HintClueObjects clue) => base.CanBeDone(clue)
        && (clue.HintType != HintType.Solving || !Choose(SolvingHints, clue.SolvingHintID, clue, _ => default).IsTooEarly);

    // What the first rule that holds says about a clue.
    static NextHint Choose(HintRules table, int? entry, HintClueObjects? clue, Func<HintClueObjects?, NextHint> byOrder)
    {
        var said = Base;
        foreach (var rule in table.GetValueOrDefault(entry ?? -1, []))
        {
            if (!rule.Holds) continue;
            said = rule.Hint;
            break;
        }
        if (said.Ask is not { } ask) return said;
        var hint = ask == ByOrder ? byOrder(clue) : ask(clue);
        return hint with { Also = said.Also + hint.Also };
    }

    // A rule may also lead on to another clue, which is paid for with this one.
    void Show(HintRules table, int entry, HintClueObjects clue, Action<HintClueObjects> byOrder) =>
        ShowPopUpHint(PastDone(Choose(table, entry, clue, _ => new() { Also = () => byOrder(clue) })) with { IsPaid = true });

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
        Choose(Reached, clue.UniqueID, clue, _ => default).Also?.Invoke();
    }

    void Finish(ClueGroup group)
    {
        if (!group.Completes || !Done(group.Needs)) return;
        CompleteGivenHints(group.Parent);
        if (group.Closes) CloseClue(group.Parent);
    }
}
