using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A hidden-object game: a picture over the whole screen in which a set of things has to be found.</summary>
public partial class HiddenGameManager : LevelPart
{
    /// <summary>Its number within the level, from 1.</summary>
    public int HiddenGameUniqueID = -1;

    public List<HiddenGameObjects> HiddenGameObjects = [];
    public BaseHiddenGameHintManager? BaseHiddenGameHintManager;
    public Button? SkipButton;
    public Button? BackButton;
    public Button? HintButton;

    /// <summary>Holds the slots.</summary>
    public SceneObject HiddenObjectPanel = null!;

    public SceneObject? ClickCountPanel;

    // Shown together while the game is open.
    public SceneObject HiddenGame = null!;
    public SceneObject? HiddenGameCamera;
    public SceneObject? HiddenGameCanvas;
    public SceneObject? HiddenGameClickBlock;

    public int CurrentCount;

    /// <summary>How many finds complete the game.</summary>
    public int MaxCount = 12;

    /// <summary>The key that says in the level's record that the game is won.</summary>
    public string HiddenGameCompletedSaveString = "";

    /// <summary>The things are searched for group by group.</summary>
    public bool HasSplits;
    public int CurrentSplit;
    public List<HiddenGameSplits> HiddenGameSplits = [];

    /// <summary>Shown when everything is found; leads out of the game.</summary>
    public SceneObject CollectObjectPanel = null!;

    /// <summary>Praises on that panel whoever found everything himself.</summary>
    public SceneObject? Cheer;

    public SceneObject? CollectEffect;
    public SceneEvent OnOpened = new();
    public SceneEvent OnCompleted = new();
    public SceneEvent OnClosed = new();
    public AudioManager? AudioManager;

    /// <summary>The picture can be zoomed by hand.</summary>
    public bool HasBGPinchZoom;
    public ZezaHGScrollRect? HiddenGameScrollRect;

    public ValueCountButton HiddenGameHintText = new();
    public ValueCountButton HiddenGameSkipText = new();
    public bool IsSkipped;

    protected override void OnCreated()
    {
        foreach (var thing in HiddenGameObjects) thing.FillSlot();
        foreach (var button in HiddenGame.Alive()?.GetInChildren<Button>(hiddenToo: true) ?? []) button.Discreet = true;
        ArrangePlaces();
        if (HasSplits && CurrentCount == 0) HiddenGameReset();
    }

    protected override void OnEnabled()
    {
        if (HasBGPinchZoom) SetUpZezaScrollRect();
    }

    protected override void OnStarted()
    {
        BackButton.Alive()?.OnClick.Add(OnClickBackButton);
        SkipButton.Alive()?.OnClick.Add(OnClickSkipButton);
    }

    protected override void OnDisabled()
    {
        if (HasBGPinchZoom) RemoveZezaScrollRect();
    }

    public void HiddenGameOpen()
    {
        OnOpened.Raise();
        LookHere();
        SetShown(true);
        BaseLevelManager.ChangeBGAudioVolume(true);
        ZezaAudioManager.Instance?.PlayZoomShotOpenSound();
        // The level may have been left between the last find and what follows from it.
        CheckAllHiddenGameObjectCollected();
    }

    /// <summary>Leaves the game; what was found stays found.</summary>
    public void HiddenGameClose()
    {
        Leave();
    }

    void Leave()
    {
        OnClosed.Raise();
        SetShown(false);
        BaseLevelManager.ChangeBGAudioVolume(false);
        ZezaAudioManager.Instance?.PlayZoomShotCloseSound();
    }

    void SetShown(bool value) => SetShown(value, HiddenGame, HiddenGameCamera, HiddenGameCanvas, HiddenGameClickBlock);

    // For those who make levels: the game without its events.
    public void Debug_OpenHiddenGameForTesting() => SetShown(true);
    public void Debug_CloseHiddenGameForTesting() => SetShown(false);

    public void OnClickBackButton()
    {
        OnClickSkipButton();
        HiddenGameClose();
    }

    /// <summary>Sounds only: whoever is paid for the skip calls <see cref="HiddenGameSkip"/>.</summary>
    public void OnClickSkipButton()
    {
        PlaySound(0);
        HideHintGameObject();
    }

    void PlaySound(int clip) => AudioManager.Alive()?.StartPlayingAudio(clip);

    /// <summary>The pointer of the game's own hints goes.</summary>
    public void HideHintGameObject() => BaseHiddenGameHintManager.Alive()?.HideHintGameObject();

    /// <summary>Undoes what the player zoomed by hand.</summary>
    public void RevertZezaScrollRectScale()
    {
        if (HasBGPinchZoom) HiddenGameScrollRect.Alive()?.RevertPinchZoom();
    }

    // Zooming by hand takes the pointer of a hint away.
    public void SetUpZezaScrollRect()
    {
        HiddenGameScrollRect.Alive()?.OnPinchZoom.Add(HideHintGameObject);
        RevertZezaScrollRectScale();
    }

    public void RemoveZezaScrollRect()
    {
        HiddenGameScrollRect.Alive()?.OnPinchZoom.Remove(HideHintGameObject);
        RevertZezaScrollRectScale();
    }

    public override IEnumerable<string> Check()
    {
        if (HiddenGameObjects.Count == 0) yield break;
        if (this.InScene<MainContainerLevelManager>()?.HiddenGameManagers.Contains(this) == false)
            yield return "the MainContainerLevelManager doesn't list it, so nothing in it can be paid for";
        if (MaxCount != HiddenGameObjects.Count) yield return $"MaxCount is {MaxCount}, but there are {HiddenGameObjects.Count} things to find";
        if (HasSplits && HiddenGameSplits.Sum(group => group.HiddenGameObjectIndex.Count) != HiddenGameObjects.Count)
            yield return "each thing must be in one of the groups";
    }
}
