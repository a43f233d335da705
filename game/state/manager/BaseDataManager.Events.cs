using Zeza.Engine;

namespace Orun_Plix;

// What the pages of the shell tell a running level.
public abstract partial class BaseDataManager
{
    /// <summary>Asks every page to show the player's numbers anew.</summary>
    public readonly SceneEvent OnUIUpdate = new();

    public readonly SceneEvent OnLevelReset = new();
    public readonly SceneEvent OnHome = new();

    public readonly SceneEvent OpenStorePage = new();
    public readonly SceneEvent OnSettingsPageClosed = new();
    public readonly SceneEvent OnStorePageClosed = new();
    public readonly SceneEvent OnPopUpPageClosed = new();

    // The player said yes to a paid action.
    public readonly SceneEvent OnHint = new();
    public readonly SceneEvent ShowLevelWalkthrough = new();
    public readonly SceneEvent OnWalkthrough = new();
    public readonly SceneEvent ShowLevelSkip = new();
    public readonly SceneEvent OnPuzzleSkipYes = new();
    public readonly SceneEvent OnPuzzlePaidHintYes = new();
    public readonly SceneEvent ShowPuzzleVideo = new();
    public readonly SceneEvent OnPuzzleVideoPayYes = new();
    public readonly SceneEvent OnSolvingSkipYes = new();
    public readonly SceneEvent OnMiniGamePaidHintYes = new();
    public readonly SceneEvent OnMiniGameSkipYes = new();
    public readonly SceneEvent OnHiddenGameSkipYes = new();
    public readonly SceneEvent OnHiddenGameHintYes = new();
    public readonly SceneEvent OnPuzzleEasyYes = new();
    public readonly SceneEvent OnPuzzleMediumYes = new();
    public readonly SceneEvent OnMiniGameBuyYes = new();

    /// <summary>Whether hints ask before they cost something, as the player has just chosen.</summary>
    public readonly SceneEvent<bool> OnToggleNeedHint = new();

    // An ad was watched to the end.
    public readonly SceneEvent OnPuzzleOutOfMovesWatchAds = new();
    public readonly SceneEvent OnMiniGameOutOfMovesWatchAds = new();
    public readonly SceneEvent<int> OnNeedSkipAdWatched = new();
}
