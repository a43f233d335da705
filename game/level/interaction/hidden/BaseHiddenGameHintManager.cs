using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The hints of a hidden-object game: point at the next thing to find, or show where it has to be dragged.</summary>
public class BaseHiddenGameHintManager : LevelPart
{
    Routine? gliding;

    /// <summary>The game that it serves.</summary>
    public HiddenGameManager HiddenGameManager = null!;

    /// <summary>The things to find, in the order in which hints point at them.</summary>
    public List<HintClueObjects> HintClueObjects = [];

    public Button? HintButton;

    /// <summary>Points at the thing.</summary>
    public SceneObject HintGameObject = null!;

    /// <summary>Glides from the thing to where it belongs.</summary>
    public SceneObject HandGameObject = null!;

    public AudioManager? AudioManager;

    /// <summary>Where things have to be dragged; clues of the kind Custom give the place in this list.</summary>
    public List<SceneObject> FinalPos = [];

    /// <summary>Through which the player sees the game; the scene's own view, if none is named.</summary>
    public View? HiddenGameCamera;

    /// <summary>How long the hand glides, in seconds.</summary>
    public float HandGlideDuration { get; set; } = 1;

    public bool IsShowingHint { get; set; }

    /// <summary>The id of the clue that is shown or being paid for.</summary>
    public int HintIndex { get; set; }

    protected override void OnCreated() => SaveManager.LoadHiddenGameHintData(BaseLevelManager.GetFolderName());

    protected override void OnEnabled()
    {
        foreach (int id in Shown()?.values ?? []) GetHintClueObject(id)?.IsShown = true;
    }

    protected override void OnStarted()
    {
        HintButton.Alive()?.OnClick.Add(() =>
        {
            AudioManager.Alive()?.StartPlayingAudio(0);
            OnClickHintButton();
        });
        foreach (var clue in HintClueObjects) clue.Button.Alive()?.OnClick.Add(() => OnHintObjectClicked(clue));
    }

    protected override void OnFrame() =>
        HiddenGameManager.HiddenGameHintText.ShowPrice(GetCurrentHintInOrder() is { IsFreeHint: false, IsShown: false });

    public HintClueObjects? GetHintClueObject(int index) => HintClueObjects.Find(clue => clue.UniqueID == index);

    /// <summary>The first thing that isn't found yet.</summary>
    public HintClueObjects? GetCurrentHintInOrder() => HintClueObjects.Find(clue => !clue.IsCompleted);

    public void OnClickHintButton()
    {
        if (IsShowingHint)
        {
            HideHintGameObject();
            IsShowingHint = false;
        }
        ShowHint();
    }

    public virtual void ShowHint()
    {
        if (GetCurrentHintInOrder() is { } clue) ShowPopUpHint(clue);
    }

    /// <summary>Shows a clue, or has it paid for if the player sees it for the first time.</summary>
    public void ShowPopUpHint(HintClueObjects nextHintClue)
    {
        if (nextHintClue.IsCompleted)
        {
            OnClickHintButton();
            return;
        }
        HintIndex = nextHintClue.UniqueID;
        if (nextHintClue.IsFreeHint || nextHintClue.IsShown) OnHint();
        else BaseLevelManager.MainContainerLevelManager.OnClickHiddenGameHintButton(HiddenGameManager.HiddenGameUniqueID);
    }

    /// <summary>Shows the clue that was chosen, once it is paid for.</summary>
    public void OnHint()
    {
        if (GetHintClueObject(HintIndex) is not { } clue) return;
        IsShowingHint = clue.IsShown = true;
        AddShownHints(clue.UniqueID);
        var view = HiddenGameCamera.Alive() ?? Stage.Sight.Main;
        if (clue.HintType == HintType.Custom || clue.Button.Alive() is { } button && !CheckIfInsideViewport(view.ToShareOfScreen(button.Object.WorldAt)))
            HiddenGameManager.RevertZezaScrollRectScale();
        if (clue.HintType == HintType.DirectCollect) OnShowHintTypeDirectCollect(clue);
        else if (clue.HintType == HintType.Custom) OnShowHintTypeCustom(clue);
    }

    public virtual void OnShowHintTypeDirectCollect(HintClueObjects currentHint)
    {
        if (currentHint.Button.Alive() is { } button) DisplayHintAt(InSight(button.Object));
    }

    // Things lie half covered, perhaps just in their middle: the place nearest to it at which a tap meets them, in the world.
    Vec InSight(SceneObject thing)
    {
        float[] shares = [0, 0.15f, -0.15f, 0.3f, -0.3f];
        var view = HiddenGameCamera.Alive() ?? Stage.Sight.Main;
        return shares.SelectMany(x => shares.Select(y => new Vec(x, y) * thing.Size)).OrderBy(way => Vec.Distance(way, Vec.Zero)).Select(thing.ToWorld)
            .FirstOrDefault(place => Stage.Pointer.Under(view.ToScreen(place))?.IsBelow(thing) == true, thing.WorldAt);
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

    /// <summary>Keeps that a clue was shown: it is free from now on.</summary>
    public void AddShownHints(int hintID)
    {
        var (levels, level, game) = (SaveManager.LevelHiddenGameHintData.JSONShownHint, BaseLevelManager.CurrentLevelName, HiddenGameManager.HiddenGameUniqueID);
        if (!levels.Exists(entry => entry.key == level)) levels.Add(new() { key = level, listValues = [] });
        if (Shown() is null) levels.Find(entry => entry.key == level).listValues.Add(new() { key = game, values = [] });
        Shown()!.Value.values.Add(hintID);
        SaveManager.SaveHiddenGameHintData(BaseLevelManager.GetFolderName());
    }

    /// <summary>Points at a place in the world.</summary>
    public void DisplayHintAt(Vec position)
    {
        ShowHintGameObject();
        HintGameObject.WorldAt = position;
    }

    /// <summary>Lets the hand show where a thing belongs.</summary>
    public void DisplayHandHint(HintClueObjects currentHint)
    {
        if (currentHint.Button.Alive() is not { } button || currentHint.DirectCollectID < 0 || currentHint.DirectCollectID >= FinalPos.Count) return;
        gliding = StartRoutine(MoveCursorObject(button.Object.WorldAt, FinalPos[currentHint.DirectCollectID].WorldAt));
    }

    public IEnumerator MoveCursorObject(Vec startPos, Vec finalPos)
    {
        ShowHandGameObject();
        yield return HandGlide.Twice(HandGameObject, startPos, finalPos, HandGlideDuration);
        HideHintGameObject();
    }

    /// <summary>Takes the pointer away, and the hand with it.</summary>
    public void HideHintGameObject()
    {
        gliding?.Stop();
        HideHandGameObject();
        HintGameObject.Alive()?.Hide();
    }

    public void ShowHintGameObject() => HintGameObject.Show();
    public void ShowHandGameObject() => HandGameObject.Show();
    public void HideHandGameObject() => HandGameObject.Alive()?.Hide();

    /// <summary>Whether a pointer at this place would lie clear of the edges; the place is a share of the screen's width and height.</summary>
    public bool CheckIfInsideViewport(Vec position) => position is { X: > 0.2f and < 0.8f, Y: > 0.2f and < 0.8f };

    public override IEnumerable<string> Check()
    {
        foreach (var clue in HintClueObjects)
            if (clue.HintType == HintType.Custom && (clue.DirectCollectID < 0 || clue.DirectCollectID >= FinalPos.Count))
                yield return $"clue {clue.UniqueID}: DirectCollectID {clue.DirectCollectID} is no place in FinalPos";
    }
}
