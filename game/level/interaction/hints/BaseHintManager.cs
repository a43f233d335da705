using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The hints of a level: what to do next, and how that is pointed at.</summary>
/// <remarks>
/// <see cref="HintGiver"/> has the way of a request, from the lamp to the pointer. <see cref="ShowHint"/> chooses here, and each of its questions has a file:
/// what is planned (Planned, and Views for an open view; LevelHints in levels/script/hints puts a level's own rules first), whether it is possible (Possible), and what comes instead (Instead).
/// Show brings a hint into view, and Done keeps what has been done.
/// <para>
/// An example: a box holds a lever, which isn't there before a plan has been read. The plan lies on a shelf. The player asks, follows, and asks again.
/// In the room the box is planned (Planned: the first clue that isn't done) and possible, so the hint points at it. In the box the lever is planned, as the box's clue names it,
/// but it can't be tapped (Possible), and nothing else can be done there (Instead): the hint points at the way out, and the box is a dead end.
/// In the room the box is planned again, but not possible before the player has done something, so the first clue that is comes instead: the shelf.
/// Once the plan is read, hints lead to the box again, and to the lever.
/// </para>
/// <para>All levels' tables rest on this. After a change <c>tools walks</c> plays them by their hints, in some minutes, and names each hint that now leads astray.</para>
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

    /// <summary>Whether the hint shown next may close the open view or change the background. ShowPopUpHint sets it, and it is used up once the hint is paid for.</summary>
    public bool IsRedirect { get; set; }

    public Vec InitialPosition { get; set; }

    /// <summary>The next thing to do: what the level plans, or, if that can't be done yet, something that can.</summary>
    public override NextHint ShowHint()
    {
        var planned = Planned(SelectedHint);
        if (planned.IsNothing || IsPossible(planned)) return planned;
        return Places.OpenView is { } view ? InsteadInView(view) : InsteadInRoom(planned);
    }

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

    protected override void OnFrame() => HideAfterLeaving();

    static void Bind(Button? button, Action call) => button.Alive()?.OnClick.Add(call);

    // What couldn't be taken or moved just now is still to be done.
    void OnClueButtonClicked(HintClueObjects clue, Button button)
    {
        if (BaseLevelManager.InventoryObjectManager.StillLies(button) || BaseLevelManager.AnimationManager.StillWaits(button)) return;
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
