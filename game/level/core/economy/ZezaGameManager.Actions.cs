/*
 * Turns the level's buttons and the answers of its pages into paid actions. A click stores the
 * activity's id in a _playing field and hands the action to Click, which grants it, asks, pays at
 * once or reports that the balance is too low. The yes methods carry no id: they pay for whatever
 * was clicked last, so the click has to come first. Extra moves for an ad go round the wallet, and
 * the easier ways and mini game purchases are granted without a price.
 */
using Orun_Plix;
using UTF;
using Zeza.Engine;
using static Zeza_Common.BaseZezaCommonClass;

namespace Zeza_Common;

// What the player can ask for, and the answers of the pages. The id is the activity's.
public partial class ZezaGameManager
{
    /// <summary>
    /// The shell gets only this number. The activity's id waits in its _playing field until one of
    /// the two methods that raise the WatchAds events reads it.
    /// </summary>
    const int PuzzleMovesAd = 10, MiniGameMovesAd = 11; // what the shell pays after an ad

    public void OnClickHintButton() => Click(LevelHint);
    public void OnHint() => Pay(LevelHint);

    /// <summary>
    /// For puzzle 3 the click stores 3 and asks; the yes pays, sets the third place of the level's
    /// string to '1' and raises OnPuzzleSkip with 3. From then on a click finds the place set and
    /// grants the skip again without asking or paying.
    /// </summary>
    public void OnClickPuzzleSkip(int puzzleID) => Click(PuzzleSkip, ref _playingPuzzleID, puzzleID);
    public void OnPuzzleSkipYes() => Pay(PuzzleSkip);

    public void OnClickPuzzlePaidHint(int puzzleID) => Click(PuzzlePaidHint, ref _playingPuzzleID, puzzleID);
    public void OnPuzzlePaidHintYes() => Pay(PuzzlePaidHint);

    public void OnClickPuzzleVideo(int puzzleID) => Click(PuzzleVideo, ref _playingPuzzleID, puzzleID);
    public void OnPuzzleVideoPayYes() => Pay(PuzzleVideo);
    /// <summary>
    /// The yes to the question that a paid or free video asks. It grants without paying, while
    /// OnPuzzleVideoPayYes is the answer to the question with a price.
    /// </summary>
    public void ShowPuzzleVideo() => Show(PuzzleVideo);

    /// <summary>
    /// This action and the next have no question, so the click itself pays and no yes method
    /// belongs to them. Neither is remembered as bought, so the next use costs again.
    /// </summary>
    public void OnClickPuzzleOutOfMovesUseHint(int puzzleID) => Click(PuzzleMoves, ref _playingPuzzleID, puzzleID);
    public void OnClickPuzzleChallengeAccept(int puzzleID) => Click(PuzzleChallenge, ref _playingPuzzleID, puzzleID);

    public void OnClickSolvingSkip(int solvingID) => Click(SolvingSkip, ref _playingSolvingID, solvingID);
    public void OnSolvingSkipYes() => Pay(SolvingSkip);

    public void OnClickMiniGamePaidHint(int miniGameID) => Click(MiniGamePaidHint, ref _playingMiniGameID, miniGameID);
    public void OnMiniGamePaidHintYes() => Pay(MiniGamePaidHint);

    public void OnClickMiniGameSkip(int miniGameID) => Click(MiniGameSkip, ref _playingMiniGameID, miniGameID);
    public void OnMiniGameSkipYes() => Pay(MiniGameSkip);

    public void OnClickMiniGameOutOfMovesUseHint(int miniGameID) => Click(MiniGameMoves, ref _playingMiniGameID, miniGameID);

    public void OnClickHiddenGameHintButton(int hiddenGameID) => Click(HiddenGameHint, ref _playingHiddenGameID, hiddenGameID);
    public void OnHiddenGameHintYes() => Pay(HiddenGameHint);

    public void OnClickHiddenGameSkip(int hiddenGameID) => Click(HiddenGameSkip, ref _playingHiddenGameID, hiddenGameID);
    public void OnHiddenGameSkipYes() => Pay(HiddenGameSkip);

    /// <summary>
    /// The id has to be stored before the action is clicked: Click may pay and grant in the same
    /// call, and the lookup of what is paid, the check for a finished game and the event all read
    /// the field.
    /// </summary>
    void Click(PaidAction action, ref int playing, int id)
    {
        playing = id;
        Click(action);
    }

    // Easier ways to play a puzzle and things for a mini game have no price yet: the click is only noted, and a yes gives them.
    public void OnClickPuzzleEasy(int puzzleID) => _playingPuzzleID = puzzleID;
    public void OnClickPuzzleMedium(int puzzleID) => _playingPuzzleID = puzzleID;
    public void OnPuzzleEasyYes() => OnPuzzleEasy.Raise(_playingPuzzleID);
    public void OnPuzzleMediumYes() => OnPuzzleMedium.Raise(_playingPuzzleID);
    public void OnClickMiniGameBuy(int miniGameID, Image? buySprite) => (_playingMiniGameID, _playingMiniGameBuyObjectSprite) = (miniGameID, buySprite);
    public void OnMiniGameBuyYes() => OnMiniGameBuy.Raise(_playingMiniGameID);
    public Image? ShowMiniGameBuyObjectSprite() => _playingMiniGameBuyObjectSprite;

    // More moves for an ad.
    public void OnClickPuzzleOutOfMovesWatchAds(int puzzleID)
    {
        _playingPuzzleID = puzzleID;
        // Without a shell there is nobody to show an ad, so the moves are given at once.
        if (BaseGameManager is { } shell) shell.ShowRewardedAds(PuzzleMovesAd);
        else ShowPuzzleOutOfMovesWatchAds();
    }

    public void OnClickMiniGameOutOfMovesWatchAds(int miniGameID)
    {
        _playingMiniGameID = miniGameID;
        if (BaseGameManager is { } shell) shell.ShowRewardedAds(MiniGameMovesAd);
        else ShowMiniGameOutOfMovesWatchAds();
    }

    public void ShowPuzzleOutOfMovesWatchAds() => OnPuzzleOutOfMovesWatchAds.Raise(_playingPuzzleID);
    public void ShowMiniGameOutOfMovesWatchAds() => OnMiniGameOutOfMovesWatchAds.Raise(_playingMiniGameID);

    /// <summary>Tries a skip again after an ad has paid some coins.</summary>
    public void OnNeedSkipAdWatched(int id)
    {
        // The number names the kind of skip, not the activity, whose id is still in its _playing
        // field. Pay checks the whole price again, so if the balance is still too low the player
        // is told so or offered ads once more. Other numbers do nothing.
        switch (id)
        {
            case 0: OnPuzzleSkipYes(); break;
            case 1: OnMiniGameSkipYes(); break;
            case 2: OnSolvingSkipYes(); break;
            case 3: OnHiddenGameSkipYes(); break;
        }
    }

    // Asked also while it is free: what was done in the level is gone with it.
    public void OnClickLevelSkip() => ShowPopUp(PopPageID.CONFIRMATION_PANEL_LEVEL_SKIP);

    public void ShowLevelSkip()
    {
        // Pay doesn't look at IsFreeForNow, only Click does, and this answer doesn't pass through
        // Click. Without the test a free skip would be charged.
        if (Data.IsFreeForNow) LevelSkip.Grant(this);
        else Pay(LevelSkip);
    }

    public void OnClickLevelWalkthroughButton() => Click(Walkthrough);
    public void OnWalkthrough() => Pay(Walkthrough);

    /// <summary>Opens the video of the whole level.</summary>
    public void ShowLevelWalkthrough()
    {
        // Without a link nothing opens. This is also what the Walkthrough action runs when it is
        // granted.
        if (FindWalkthrough() is { } link) Stage.Device.OpenLink(link);
    }

    /// <summary>The link of the level's video, or none.</summary>
    public static string? FindWalkthrough()
    {
        if (DataManager.Instance.Alive()?.gameData is not { } player) return null;
        int number = UtilityClass.GetCurrentLevelNumberForWalkThrough((int)player.CurrentLevelCategory, player.CurrentLevel);
        if (number < 1) return null; // the level wasn't opened from its chapter
        Log.Info($"Level{number}");
        return WalkthroughLink.GetLink(number, player.CurrentLevelCategory);
    }

    // What a question says of its price.
    public int ShowWalkthroughPayCoinValue() => PriceOf(Walkthrough).Amount;
    public int ShowPuzzleSkipCoinValue() => PriceOf(PuzzleSkip).Amount;
    public int ShowPuzzlePaidHintCoinValue() => PriceOf(PuzzlePaidHint).Amount;
    public int ShowPuzzleVideoPayCoinValue() => PriceOf(PuzzleVideo).Amount;
    public int ShowSolvingSkipCoinValue() => PriceOf(SolvingSkip).Amount;
    public int ShowMiniGamePaidHintCoinValue() => PriceOf(MiniGamePaidHint).Amount;
    public int ShowMiniGameSkipCoinValue() => PriceOf(MiniGameSkip).Amount;
    public int ShowHiddenGameSkipCoinValue() => PriceOf(HiddenGameSkip).Amount;
    public int ShowLevelSkipCoinValue() => LEVEL_SKIP_COUNT;

    /// <summary>
    /// Takes the id of the activity last clicked, so a price for another one needs the overload
    /// with an id. Once paid or free, the amount is 0 but the currency stays.
    /// </summary>
    internal (int Amount, Currency In) PriceOf(PaidAction action) => PriceOf(action, action.Id(this));
}
