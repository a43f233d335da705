/*
 * Draws one level's tile from the chapter's progress and sends clicks on to LevelSelectionManager.
 * updateState works out the state and keeps it in currentlevelState, where LevelFunc later reads
 * it to choose between the key purchase and opening the level.
 */
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>A tile for one level that can stand anywhere: unlike the marks of the map it reads its state itself.</summary>
public sealed class LevelSelect : ListeningComponent
{
    public required LevelSelectionManager LevelSelectionManager;
    public required LevelSpriteSO currentLevelSpriteSO;
    public required Picture slotImg;
    public required Label LevelNumberText;
    public SceneObject? LockImg, StarObject, CurrentLevelAnim;
    public List<SceneObject> Stars = [];

    /// <summary>The level's number through all chapters.</summary>
    public int level = 2;

    int currentlevelState;

    protected override void OnShown() => Follow(updateState);

    public void updateState()
    {
        LevelNumberText.Text = $"{LocalizationManager.Localize("Zeza_Common_Level")} {level}";
        // For a number that belongs to no chapter only the label changes; picture, stars and state
        // stay as they were.
        if (Chapter.OfLevel(level) is not { } chapter) return;
        var progress = Manager.levelData[chapter.Category];
        // Progress lists count from 0 within the chapter: if it begins at level 51, level 53 has
        // index 2.
        int index = level - chapter.FirstLevel;
        currentlevelState =
            progress.LevelCompleted[index] == UtilityData.COMPLETED_STATE ? UtilityData.COMPLETED_STATE : progress.LevelState[index];
        bool locked = currentlevelState == UtilityData.LOCK_STATE;
        // The resume look is for drawing only. It stays out of currentlevelState, which LevelFunc
        // compares with the lock state.
        int look = level == progress.CurrentLevel && !locked ? UtilityData.RESUME_STATE : currentlevelState;
        slotImg.Image = currentLevelSpriteSO.Of(look);
        Stars.ShowFirst(progress.LevelStars[index]);
        LockImg?.Shown = locked;
        StarObject?.Shown = !locked;
        CurrentLevelAnim?.Shown = look == UtilityData.RESUME_STATE;
    }

    public void LevelSelection() => LevelSelectionManager.Select(level);

    /// <summary>The same, but a locked level costs keys.</summary>
    public void LevelFunc()
    {
        // Set before the popup opens, because OpenNextLevelOnUnlock takes the level to open from
        // here.
        Game.currentLevelForPurchase = level;
        if (currentlevelState == UtilityData.LOCK_STATE && Chapter.IsLevelOut(level))
            LevelSelectionManager.showPopUp(POPUPID.RANDOMPURCHASEPOPUP);
        else LevelSelectionManager.OpenLevel(level);
    }
}
