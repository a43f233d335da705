using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The hints of a level: finds the next thing to do, has it paid for, and points at it.</summary>
/// <remarks>
/// A request for a hint takes four steps:
/// 1. Choose: <see cref="ShowHint"/> returns the next hint. In spite of their names, it and all operations in the file .Choose show nothing; the lamp's badge asks them too.
/// 2. Possible: <see cref="PossibleOr"/> puts another hint in its place if the player can't follow it yet. It remembers the views that hints have led out of,
/// and leads into none of them again before something has been done: the same room can give another hint than a moment ago.
/// 3. Pay: <see cref="ShowPopUpHint"/> asks for the price, if the clue has one.
/// 4. Present: <see cref="HintGiver.OnHint"/> brings the clue into view and points at it, by the OnShowHintType… of its kind.
/// Nearly every level has rules of its own, which come first: LevelHints in levels/script/hints overrides most of these operations with tables.
/// </remarks>
public partial class BaseHintManager : HintGiver
{
    /// <summary>The place in the list where each background's clues begin, and at last where they end.</summary>
    public List<int> HintBGStartIndex = [];

    /// <summary>Buttons that close a view besides those of the frames.</summary>
    public List<Button> ExtraButtons = [];

    /// <summary>Buttons that take the pointer away.</summary>
    public List<Button> HideHintButtons = [];

    /// <summary>Through which the player sees the scene; the scene's own view, if none is named.</summary>
    public View? MainCamera;

    /// <summary>The clue whose view is open, or none.</summary>
    public HintClueObjects? SelectedHint { get; set; }

    /// <summary>Whether the hint shown next may close the open view or change the background.</summary>
    public bool IsRedirect { get; set; }

    public Vec InitialPosition { get; set; }

    private protected override bool CanAsk => BaseLevelManager.CanShowHint;

    protected override void OnCreated() => SaveManager.LoadHintData(BaseLevelManager.GetFolderName());

    protected override void OnEnabled()
    {
        if (MainCamera == null) MainCamera = Stage.Find.All<View>().FirstOrDefault(view => view.Shows.Count == 0);
        if (GetSaveHintIndex(BaseLevelManager.CurrentLevelName) is not (>= 0 and var index)) return;
        foreach (int id in SaveManager.LevelHintData.JSONShownHint[index].values) GetHintClueObject(id)?.IsShown = true;
    }

    protected override void OnStarted()
    {
        if (AudioManager == null) AudioManager = Get<AudioManager>();
        foreach (var clue in HintClueObjects) Bind(clue.Button, () => OnClueButtonClicked(clue, clue.Button!));
        foreach (var button in ExtraButtons) Bind(button, OnCloseButtonClicked);
        foreach (var button in HideHintButtons) Bind(button, HideHintGameObject);
        base.OnStarted();
        ChangeToPaidHint();
    }

    protected override void OnFrame()
    {
        HideAfterLeaving();
        UpdateBadge();
    }

    static void Bind(Button? button, Action call) => button.Alive()?.OnClick.Add(call);

    // What couldn't be taken or moved just now is still to be done.
    void OnClueButtonClicked(HintClueObjects clue, Button button)
    {
        if (BaseLevelManager.InventoryObjectManager.Alive()?.StillLies(button) == true) return;
        if (BaseLevelManager.AnimationManager.Alive()?.StillWaits(button) == true) return;
        OnHintObjectClicked(clue);
    }

    public void ChangeToPaidHint() => HintClueObjects.ForEach(clue => clue.IsFreeHint = false);

    public override IEnumerable<string> Check()
    {
        if (this.InScene<BaseLevelManager>() is { } level && HintBGStartIndex.Count != level.BGs.Count + 1)
            yield return $"HintBGStartIndex has {HintBGStartIndex.Count} places; it needs one for each of the {level.BGs.Count} backgrounds, and one for the end";
        if (HintBGStartIndex.Exists(start => start < 0 || start > HintClueObjects.Count)) yield return "HintBGStartIndex leads beyond the clues";
        var known = HintClueObjects.Select(clue => clue.UniqueID).ToHashSet();
        foreach (var clue in HintClueObjects)
            foreach (int id in clue.Names())
                if (!known.Contains(id)) yield return $"clue {clue.UniqueID} names a clue {id} that there is not";
        foreach (var clue in HintClueObjects)
            if ((clue.IsLast || clue.OrderIDs.Count > 0) && !clue.OrderIDs.Contains(clue.UniqueID))
                yield return $"clue {clue.UniqueID} isn't done with its group: its OrderIDs lack its own id";
        foreach (var clue in HintClueObjects)
            if (clue.InventoryObjectUniqueID != -1 && this.InScene<InventoryObjectManager>()?.FindInventoryObject(clue.InventoryObjectUniqueID) is null)
                yield return $"clue {clue.UniqueID}: there is no item {clue.InventoryObjectUniqueID}";
    }
}
