using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A hidden-object game: a picture over the whole screen in which a set of things has to be found.</summary>
public partial class HiddenGameManager : Component
{
    /// <summary>Its number within the level, from 1.</summary>
    public int HiddenGameUniqueID = -1;

    public BaseLevelManager BaseLevelManager = null!;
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

    public void HiddenGameOpen() => throw new NotImplementedException();
    public void HiddenGameClose() => throw new NotImplementedException();
    public void OnClickBackButton() => throw new NotImplementedException();
    public void OnClickSkipButton() => throw new NotImplementedException();
    public void OnHiddenObjectCollected(int index) => throw new NotImplementedException();
    public void OnHiddenObjectSplitCollected(int index) => throw new NotImplementedException();
    public void CheckAllHiddenGameObjectCollected() => throw new NotImplementedException();
    public void OnCurrentSplitCompleted() => throw new NotImplementedException();
    public void ShowAllObjectMoveAnimation() => throw new NotImplementedException();
    public void ShowDirectCollect() => throw new NotImplementedException();
    public void OnHiddenGameCompleted() => throw new NotImplementedException();
    public void HiddenGameCompleted() => throw new NotImplementedException();
    public void HiddenGameSkip() => throw new NotImplementedException();
    public void HiddenGameReset() => throw new NotImplementedException();
    public void LoadOnObjectCollected(int index) => throw new NotImplementedException();
    public void LoadOnSplitObjectCollected(int index, int splitIndex) => throw new NotImplementedException();
    public void RevertZezaScrollRectScale() => throw new NotImplementedException();
    public void HideHintGameObject() => throw new NotImplementedException();
    public void SetUpZezaScrollRect() => throw new NotImplementedException();
    public void RemoveZezaScrollRect() => throw new NotImplementedException();
}
