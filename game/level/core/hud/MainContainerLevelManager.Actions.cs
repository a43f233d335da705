/*
 * Carries every paid action on both of its legs. An OnClick method hands the player's wish, with
 * the activity's id, to GameManager; when GameManager raises the matching event, the On method of
 * that action finds the activity by the same id and lets it act. Nothing is remembered here
 * between the two legs, so the id alone ties a grant to the activity that asked. Level-wide
 * actions, such as the hint and the walkthrough, need no lookup.
 */
using Zeza.Engine;

namespace Zeza_Common;

// The stations on the way of a paid action; the id is the activity's. Buttons that a level has of its own may ask here too.
public partial class MainContainerLevelManager
{
    // The player asks.
    public void OnClickHintButton() => GameManager.OnClickHintButton();
    public void OnClickPuzzleSkipButton(int puzzleID) => GameManager.OnClickPuzzleSkip(puzzleID);
    public void OnClickPuzzlePaidHint(int puzzleID) => GameManager.OnClickPuzzlePaidHint(puzzleID);
    public void OnClickPuzzleVideo(int puzzleID) => GameManager.OnClickPuzzleVideo(puzzleID);
    public void OnClickPuzzleEasy(int puzzleID) => GameManager.OnClickPuzzleEasy(puzzleID);
    public void OnClickPuzzleMedium(int puzzleID) => GameManager.OnClickPuzzleMedium(puzzleID);
    public void OnClickPuzzleOutOfMovesUseHint(int puzzleID) => GameManager.OnClickPuzzleOutOfMovesUseHint(puzzleID);
    public void OnClickPuzzleOutOfMovesWatchAds(int puzzleID) => GameManager.OnClickPuzzleOutOfMovesWatchAds(puzzleID);
    public void OnClickPuzzleChallengeAccept(int puzzleID) => GameManager.OnClickPuzzleChallengeAccept(puzzleID);
    public void OnClickSolvingSkip(int solvingID) => GameManager.OnClickSolvingSkip(solvingID);
    public void OnClickMiniGamePaidHint(int miniGameID) => GameManager.OnClickMiniGamePaidHint(miniGameID);
    public void OnClickMiniGameSkip(int miniGameID) => GameManager.OnClickMiniGameSkip(miniGameID);
    /// <summary>
    /// Takes the whole manager instead of an id, since the request needs the picture of the thing
    /// for sale as well as the id. The grant comes back to OnMiniGameBuy with the id only.
    /// </summary>
    public void OnClickMiniGameBuy(MiniGameManager miniGame) => GameManager.OnClickMiniGameBuy(miniGame.MiniGameUniqueID, miniGame.BuyObjectSprite);
    public void OnClickMiniGameOutOfMovesUseHint(int miniGameID) => GameManager.OnClickMiniGameOutOfMovesUseHint(miniGameID);
    public void OnClickMiniGameOutOfMovesWatchAds(int miniGameID) => GameManager.OnClickMiniGameOutOfMovesWatchAds(miniGameID);
    public void OnClickHiddenGameHintButton(int hiddenGameID) => GameManager.OnClickHiddenGameHintButton(hiddenGameID);
    public void OnClickHiddenGameSkip(int hiddenGameID) => GameManager.OnClickHiddenGameSkip(hiddenGameID);

    // It was granted.
    public void OnLevelHint() => BaseLevelManager.BaseHintManager.Alive()?.OnHint();
    public void OnLevelWalkthrough() => Stage.Device.OpenLink(LevelWalkthroughLink);
    /// <summary>
    /// The id counts only within its kind: 3 here means puzzle 3, while OnMiniGameSkip with 3 means
    /// another activity altogether. When the level has no puzzle with that id the lookup gives null
    /// and the grant does nothing, without an error; the grants below work the same way.
    /// </summary>
    public void OnPuzzleSkip(int id) => FindPuzzleManager(id)?.PuzzleSkip();
    public void OnPuzzlePaidHint(int id) => FindPuzzleManager(id)?.PuzzlePaidHint();
    public void OnPuzzleVideo(int id) => FindPuzzleManager(id)?.PuzzleWalkthrough();
    public void OnPuzzleEasy(int id) => FindPuzzleManager(id)?.PuzzleEasyMode();
    public void OnPuzzleMedium(int id) => FindPuzzleManager(id)?.PuzzleMediumMode();
    public void OnPuzzleOutOfMovesUseHint(int id) => FindPuzzleManager(id)?.PuzzleOutOfMovesUseHint();
    public void OnPuzzleOutOfMovesWatchAds(int id) => FindPuzzleManager(id)?.PuzzleOutOfMovesWatchAd();
    public void OnPuzzleChallengeAccepted(int id) => FindPuzzleManager(id)?.OnPuzzleChallengeAccept();
    public void OnSolvingSkip(int id) => FindSolvingManager(id)?.SolvingSkip();
    public void OnMiniGamePaidHint(int id) => FindMiniGameManager(id)?.MiniGamePaidHint();
    public void OnMiniGameSkip(int id) => FindMiniGameManager(id)?.MiniGameSkip();
    public void OnMiniGameBuy(int id) => FindMiniGameManager(id)?.MiniGameBuyObject();
    public void OnMiniGameOutOfMovesUseHint(int id) => FindMiniGameManager(id)?.MiniGameOutOfMovesUseHint();
    public void OnMiniGameOutOfMovesWatchAds(int id) => FindMiniGameManager(id)?.MiniGameOutOfMovesWatchAd();
    /// <summary>
    /// Two things may be missing here, the hidden game and its hint manager; without either one the
    /// hint does nothing.
    /// </summary>
    public void OnHiddenGameHint(int id) => FindHiddenGameManager(id)?.BaseHiddenGameHintManager.Alive()?.OnHint();
    public void OnHiddenGameSkip(int id) => FindHiddenGameManager(id)?.HiddenGameSkip();

    /// <summary>
    /// Empty entries in the list are passed over before their id is read. The first match in list
    /// order wins, so if two puzzles both had id 3, the later one would never be reached; Check
    /// reports such duplicates. The three searches below follow the same rule for their own lists.
    /// </summary>
    public PuzzleManager? FindPuzzleManager(int id) => PuzzleManagers.Find(host => host != null && host.PuzzleUniqueID == id);
    public SolvingManager? FindSolvingManager(int id) => SolvingManagers.Find(host => host != null && host.SolvingUniqueID == id);
    public MiniGameManager? FindMiniGameManager(int id) => MiniGameManagers.Find(host => host != null && host.MiniGameUniqueID == id);
    public HiddenGameManager? FindHiddenGameManager(int id) => HiddenGameManagers.Find(host => host != null && host.HiddenGameUniqueID == id);
}
