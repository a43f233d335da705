/*
 * Holds the events through which a level follows its game manager without being called directly.
 * The page methods raise those for opening and closing and for stop and continue; the grants of
 * the paid actions raise most of those that carry an id. An event with an id goes out for the
 * whole kind, so a listener has to compare the id with its own.
 */
using Zeza.Engine;

namespace Zeza_Common;

// What a level hears of its game manager.
public partial class ZezaGameManager
{
    public readonly SceneEvent OnSettingsPageOpened = new();
    public readonly SceneEvent OnSettingsPageClosed = new();
    public readonly SceneEvent OnStorePageOpened = new();
    public readonly SceneEvent OnStorePageClosed = new();
    public readonly SceneEvent OnUIUpdate = new();
    public readonly SceneEvent OnLevelSkip = new();
    public readonly SceneEvent OnLevelReset = new();
    public readonly SceneEvent OnHome = new();
    public readonly SceneEvent OnLevelWalkthrough = new();
    public readonly SceneEvent OnLevelHint = new();

    // Something covers the activities, or doesn't any more.
    public readonly SceneEvent OnPuzzleStop = new();
    /// <summary>
    /// Stops and continues don't come in pairs: a question opened over the store stops twice, but
    /// only the last page to close continues. Listeners shouldn't count them.
    /// </summary>
    public readonly SceneEvent OnPuzzleContinue = new();
    public readonly SceneEvent OnSolvingStop = new();
    /// <summary>
    /// Comes also when the settings close, as they stop solvings alone.
    /// </summary>
    public readonly SceneEvent OnSolvingContinue = new();
    public readonly SceneEvent OnMiniGameStop = new();
    public readonly SceneEvent OnMiniGameContinue = new();

    // An action was granted to the activity with that id.
    public readonly SceneEvent<int> OnPuzzleSkip = new();
    /// <summary>
    /// Raised again for each free repeat of a hint already bought, so a listener has to bear it
    /// more than once.
    /// </summary>
    public readonly SceneEvent<int> OnPuzzlePaidHint = new();
    public readonly SceneEvent<int> OnPuzzleVideo = new();
    /// <summary>
    /// Comes from the yes alone, with no payment before it.
    /// </summary>
    public readonly SceneEvent<int> OnPuzzleEasy = new();
    public readonly SceneEvent<int> OnPuzzleMedium = new();
    public readonly SceneEvent<int> OnPuzzleOutOfMovesUseHint = new();
    public readonly SceneEvent<int> OnPuzzleOutOfMovesWatchAds = new();
    public readonly SceneEvent<int> OnPuzzleChallengeAccept = new();
    public readonly SceneEvent<int> OnSolvingSkip = new();
    public readonly SceneEvent<int> OnMiniGamePaidHint = new();
    public readonly SceneEvent<int> OnMiniGameSkip = new();
    public readonly SceneEvent<int> OnMiniGameBuy = new();
    public readonly SceneEvent<int> OnMiniGameOutOfMovesUseHint = new();
    public readonly SceneEvent<int> OnMiniGameOutOfMovesWatchAds = new();
    public readonly SceneEvent<int> OnHiddenGameHint = new();
    public readonly SceneEvent<int> OnHiddenGameSkip = new();

    // Counters went down: by how much, and whether for the level (0) or a puzzle (1).
    public readonly SceneEvent<(int Count, int Kind)> OnHintCountUsed = new();
    public readonly SceneEvent<(int Count, int Kind)> OnVideoCountUsed = new();
    public readonly SceneEvent<(int Count, int Kind)> OnSkipCountUsed = new();
}
