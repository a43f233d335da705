using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The hints of a hidden-object game: point at the next thing to find, or show where it has to be dragged.</summary>
public class BaseHiddenGameHintManager : HintGiver
{
    /// <summary>The game that it serves.</summary>
    public HiddenGameManager HiddenGameManager = null!;

    /// <summary>Where things have to be dragged; clues of the kind Custom give the place in this list.</summary>
    public List<SceneObject> FinalPos = [];

    /// <summary>Through which the player sees the game; the scene's own view, if none is named.</summary>
    public View? HiddenGameCamera;

    protected override void OnCreated() => SaveManager.LoadHiddenGameHintData(BaseLevelManager.GetFolderName());

    protected override void OnEnabled()
    {
        foreach (int id in Shown()?.values ?? []) GetHintClueObject(id)?.IsShown = true;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        foreach (var clue in HintClueObjects) clue.Button.Alive()?.OnClick.Add(() => OnHintObjectClicked(clue));
    }

    /// <summary>The first thing that isn't found yet.</summary>
    public HintClueObjects? GetCurrentHintInOrder() => HintClueObjects.Find(clue => !clue.IsCompleted);

    public override NextHint ShowHint() => GetCurrentHintInOrder();

    private protected override void AskForPayment() => BaseLevelManager.MainContainerLevelManager.OnClickHiddenGameHintButton(HiddenGameManager.HiddenGameUniqueID);

    private protected override void BringIntoView(HintClueObjects clue)
    {
        var view = HiddenGameCamera.Alive() ?? Stage.Sight.Main;
        if (clue.HintType == HintType.Custom || clue.Button.Alive() is { } button && !CheckIfInsideViewport(view.ToShareOfScreen(button.Object.WorldAt)))
            HiddenGameManager.RevertZezaScrollRectScale();
    }

    private protected override void Present(HintClueObjects clue)
    {
        if (clue.HintType == HintType.DirectCollect) OnShowHintTypeDirectCollect(clue);
        else if (clue.HintType == HintType.Custom) OnShowHintTypeCustom(clue);
    }

    public virtual void OnShowHintTypeDirectCollect(HintClueObjects currentHint)
    {
        if (currentHint.Button.Alive() is { } button) DisplayHintAt(InSight(button.Object));
    }

    View Eye => HiddenGameCamera.Alive() ?? Stage.Sight.Main;

    // Things lie half covered, perhaps just in their middle: the place nearest to it at which a tap meets them, in the world.
    Vec InSight(SceneObject thing) => WaysOn(thing).OrderBy(way => Vec.Distance(way, Vec.Zero)).Select(thing.ToWorld)
        .FirstOrDefault(place => Stage.Pointer.Under(Eye.ToScreen(place))?.IsBelow(thing) == true, thing.WorldAt);

    /// <summary>From a thing's middle to places all over it.</summary>
    static Vec[] WaysOn(SceneObject thing)
    {
        ReadOnlySpan<float> shares = [0, 0.15f, -0.15f, 0.3f, -0.3f];
        var ways = new Vec[shares.Length * shares.Length];
        for (int i = 0; i < ways.Length; i++) ways[i] = new Vec(shares[i / shares.Length], shares[i % shares.Length]) * thing.Size;
        return ways;
    }

    public virtual void OnShowHintTypeCustom(HintClueObjects currentHint) => DisplayHandHint(currentHint);

    /// <summary>The player found the thing by himself, or did what the hint showed.</summary>
    public void OnHintObjectClicked(HintClueObjects hintClueObject)
    {
        HideHintGameObject();
        if (!hintClueObject.IsLast) return;
        foreach (int id in hintClueObject.OrderIDs) GetHintClueObject(id)?.IsCompleted = true;
    }

    /// <summary>A thing was found or a lid opened, perhaps in an earlier sitting: no hint points at it any more.</summary>
    public void OnFound(SceneObject thing)
    {
        if (HintClueObjects.Find(clue => clue.Button.Alive()?.Object == thing) is { } clue) OnHintObjectClicked(clue);
    }

    // Which clues of this game were shown before, as the chapter's record keeps them.
    JSONIntKeyListValue? Shown()
    {
        var level = SaveManager.LevelHiddenGameHintData.JSONShownHint.Find(entry => entry.key == BaseLevelManager.CurrentLevelName);
        return level.listValues?.Find(game => game.key == HiddenGameManager.HiddenGameUniqueID) is { values: not null } found ? found : null;
    }

    public override void AddShownHints(int hintID)
    {
        var (levels, level, game) = (SaveManager.LevelHiddenGameHintData.JSONShownHint, BaseLevelManager.CurrentLevelName, HiddenGameManager.HiddenGameUniqueID);
        if (!levels.Exists(entry => entry.key == level)) levels.Add(new() { key = level, listValues = [] });
        if (Shown() is null) levels.Find(entry => entry.key == level).listValues.Add(new() { key = game, values = [] });
        Shown()!.Value.values.Add(hintID);
        SaveManager.SaveHiddenGameHintData(BaseLevelManager.GetFolderName());
    }

    /// <summary>Lets the hand show where a thing belongs.</summary>
    public void DisplayHandHint(HintClueObjects currentHint)
    {
        if (currentHint.Button.Alive() is not { } button || currentHint.DirectCollectID < 0 || currentHint.DirectCollectID >= FinalPos.Count) return;
        Glide(MoveCursorObject(button.Object.WorldAt, FinalPos[currentHint.DirectCollectID].WorldAt));
    }

    public IEnumerator MoveCursorObject(Vec startPos, Vec finalPos)
    {
        ShowHandGameObject();
        while (true) yield return HandGlide.Twice(HandGameObject, startPos, finalPos, HandGlideDuration);
    }

    /// <summary>Whether a pointer at this place would lie clear of the edges; the place is a share of the screen's width and height.</summary>
    public bool CheckIfInsideViewport(Vec position) => position is { X: > 0.2f and < 0.8f, Y: > 0.2f and < 0.8f };

    public override IEnumerable<string> Check()
    {
        foreach (var clue in HintClueObjects)
            if (clue.HintType == HintType.Custom && (clue.DirectCollectID < 0 || clue.DirectCollectID >= FinalPos.Count))
                yield return $"clue {clue.UniqueID}: DirectCollectID {clue.DirectCollectID} is no place in FinalPos";
    }
}
