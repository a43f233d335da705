using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The hints of a level: finds the next thing to do, has it paid for, and points at it.</summary>
public partial class BaseHintManager : Component, IBaseHintManager
{
    public BaseLevelManager BaseLevelManager = null!;
    public Button? HintButton;

    /// <summary>Points at the thing.</summary>
    public SceneObject HintGameObject = null!;

    /// <summary>Glides from an item to the place where it belongs.</summary>
    public SceneObject HandGameObject = null!;

    /// <summary>All clues of the level, in the order in which hints point at them.</summary>
    public List<HintClueObjects> HintClueObjects = [];

    /// <summary>The place in the list where each background's clues begin, and at last where they end.</summary>
    public List<int> HintBGStartIndex = [];

    public AudioManager? AudioManager;

    /// <summary>Buttons that close a view besides those of the frames.</summary>
    public List<Button> ExtraButtons = [];

    /// <summary>Buttons that take the pointer away.</summary>
    public List<Button> HideHintButtons = [];

    /// <summary>Through which the player sees the scene; the scene's own view, if none is named.</summary>
    public View? MainCamera;

    /// <summary>The clue whose view is open, or none.</summary>
    public HintClueObjects? SelectedHint { get; set; }

    public bool IsShowingHint { get; set; }

    /// <summary>Whether the hint shown next may close the open view or change the background.</summary>
    public bool IsRedirect { get; set; }

    /// <summary>The id of the clue that is shown or being paid for.</summary>
    public int HintIndex { get; set; }

    public float NormalizedPosition { get; set; }
    public Vec InitialPosition { get; set; }

    /// <summary>How long the hand glides, in seconds.</summary>
    public float HandGlideDuration { get; set; } = 1;

    public void OnHint() => throw new NotImplementedException();
    public virtual void LoadFromSaveData() => throw new NotImplementedException();
    public virtual void OnCloseButtonClicked() => throw new NotImplementedException();

    public virtual void ShowHint() => throw new NotImplementedException();
    public virtual void ShowZoomShotHint() => throw new NotImplementedException();
    public virtual void ZoomShotHintTypeBG(HintClueObjects nextHintClue) => throw new NotImplementedException();
    public virtual void ZoomShotHintTypeZoomShot(HintClueObjects nextHintClue) => throw new NotImplementedException();
    public virtual void ZoomShotHintTypeInventory(HintClueObjects nextHintClue) => throw new NotImplementedException();
    public virtual void ZoomShotHintTypeInnerPanel(HintClueObjects nextHintClue) => throw new NotImplementedException();
    public virtual void ZoomShotHintTypeDirectCollect(HintClueObjects nextHintClue) => throw new NotImplementedException();
    public virtual void ZoomShotHintTypeSolving(HintClueObjects nextHintClue) => throw new NotImplementedException();
    public virtual void ZoomShotHintTypeCustom(HintClueObjects nextHintClue) => throw new NotImplementedException();

    public virtual void ShowInnerPanelHint() => throw new NotImplementedException();
    public virtual void InnerPanelHintTypeBG(HintClueObjects nextHintClue) => throw new NotImplementedException();
    public virtual void InnerPanelHintTypeZoomShot(HintClueObjects nextHintClue) => throw new NotImplementedException();
    public virtual void InnerPanelHintTypeInventory(HintClueObjects nextHintClue) => throw new NotImplementedException();
    public virtual void InnerPanelHintTypeInnerPanel(HintClueObjects nextHintClue) => throw new NotImplementedException();
    public virtual void InnerPanelHintTypeDirectCollect(HintClueObjects nextHintClue) => throw new NotImplementedException();
    public virtual void InnerPanelHintTypeSolving(HintClueObjects nextHintClue) => throw new NotImplementedException();
    public virtual void InnerPanelHintTypeCustom(HintClueObjects nextHintClue) => throw new NotImplementedException();

    public virtual void ShowBGHint() => throw new NotImplementedException();
    public virtual void OnShowHintTypeBG(HintClueObjects currentHintClue) => throw new NotImplementedException();
    public virtual void OnShowHintTypeZoomShot(HintClueObjects currentHintClue) => throw new NotImplementedException();
    public virtual void OnShowHintTypeInventory(HintClueObjects currentHintClue) => throw new NotImplementedException();
    public virtual void OnShowHintTypeInnerPanel(HintClueObjects currentHintClue) => throw new NotImplementedException();
    public virtual void OnShowHintTypeDirectCollect(HintClueObjects currentHintClue) => throw new NotImplementedException();
    public virtual void OnShowHintTypeSolving(HintClueObjects currentHintClue) => throw new NotImplementedException();
    public virtual void OnShowHintTypeCustom(HintClueObjects currentHintClue) => throw new NotImplementedException();

    public virtual void OnObjectHintCompleted(HintClueObjects hintClue) => throw new NotImplementedException();
    public virtual void OnHintObjectAnimation(int hintUniqueID) => throw new NotImplementedException();
    public virtual void OnHintObjectInnerPanel(int hintUniqueID) => throw new NotImplementedException();
    public virtual void OnHintObjectSolved(int hintUniqueID) => throw new NotImplementedException();
    public virtual void ShowAutoRedirectHint(HintClueObjects hintClue) => throw new NotImplementedException();
    public virtual void ShowAutoCustomRedirectHint(HintClueObjects hintClue) => throw new NotImplementedException();

    public void CompleteGivenHints(int hintUniqueID) => throw new NotImplementedException();
    public HintClueObjects? GetHintClueObject(int index) => throw new NotImplementedException();
    public void ShowPopUpHint(HintClueObjects? nextHintClue) => throw new NotImplementedException();
    public void ShowPopUpHint(HintClueObjects? nextHintClue, bool value) => throw new NotImplementedException();
    public HintClueObjects? GetCurrentHintInOrder() => throw new NotImplementedException();
    public HintClueObjects? GetCurrentHintInOrder(int BGIndex) => throw new NotImplementedException();
    public void OnClickHintButton() => throw new NotImplementedException();
    public void HideHintGameObject() => throw new NotImplementedException();
    public void ShowHintGameObject() => throw new NotImplementedException();
    public void HideHandGameObject() => throw new NotImplementedException();
    public void ShowHandGameObject() => throw new NotImplementedException();
    public void DisplayHintAt(Vec position) => throw new NotImplementedException();
    public void ChangeToPaidHint() => throw new NotImplementedException();
    public void OnHintObjectClicked(HintClueObjects hintClue) => throw new NotImplementedException();
    public void AddShownHints(int hintID) => throw new NotImplementedException();
    public void AddCompletedHints(int hintID) => throw new NotImplementedException();
    public int GetSaveHintIndex(string levelName) => throw new NotImplementedException();

    public void ShowZoomShotCloseButton() => throw new NotImplementedException();
    public void ShowInnerPanelCloseButton() => throw new NotImplementedException();
    public void DisplayHandHint(HintClueObjects hintClue) => throw new NotImplementedException();
    public IEnumerator MoveCursorObject(Vec finalPos) => throw new NotImplementedException();
    public bool CheckIfInsideViewport(Vec position) => throw new NotImplementedException();
    public void ChangeBGIfNeeded(HintClueObjects currentHintClue) => throw new NotImplementedException();
}
