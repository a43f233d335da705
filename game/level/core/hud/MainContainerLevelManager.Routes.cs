/*
 * Ties the buttons of the activities and the events of GameManager to this container's methods.
 * OnStarted calls BindHostButtons and ListenToGameManager once each: the first sends clicks out as
 * requests, the second brings grants, page changes and the ways out of the level back in. The
 * handlers for the settings and store pages tell the hub first and then raise the container's own
 * events, to which things in the level listen.
 */
using Zeza.Engine;

namespace Zeza_Common;

// Every paid action goes the same way: a button, the game manager, which asks and charges, and the activity with that id.
public partial class MainContainerLevelManager
{
    /// <summary>
    /// Call it only once: each Bind adds a listener, so after a second call one click would ask
    /// twice. Bind passes over buttons that the scene doesn't have. Each lambda keeps the host of
    /// its own turn of the loop and reads the id when the button is clicked, not when it is bound.
    /// </summary>
    void BindHostButtons()
    {
        foreach (var host in PuzzleManagers)
        {
            // The store is the same for all, so this button needs no id and no lambda.
            Bind(host.CoinButton, OnClickStoreButton);
            Bind(host.SkipButton, () => OnClickPuzzleSkipButton(host.PuzzleUniqueID));
            // Asks for just what SkipButton asks for, so the grant takes the same way back through
            // OnPuzzleSkip.
            Bind(host.OutOfMovesSkipButton, () => OnClickPuzzleSkipButton(host.PuzzleUniqueID));
            Bind(host.PaidHintButton, () => OnClickPuzzlePaidHint(host.PuzzleUniqueID));
            Bind(host.WalkthroughButton, () => OnClickPuzzleVideo(host.PuzzleUniqueID));
            Bind(host.EasyModeButton, () => OnClickPuzzleEasy(host.PuzzleUniqueID));
            Bind(host.MediumModeButton, () => OnClickPuzzleMedium(host.PuzzleUniqueID));
            Bind(host.OutOfMovesBuyWithHintButton, () => OnClickPuzzleOutOfMovesUseHint(host.PuzzleUniqueID));
            Bind(host.OutOfMovesBuyWithAdsButton, () => OnClickPuzzleOutOfMovesWatchAds(host.PuzzleUniqueID));
            Bind(host.ChallengeAcceptButton, () => OnClickPuzzleChallengeAccept(host.PuzzleUniqueID));
        }
        foreach (var host in MiniGameManagers)
        {
            Bind(host.CoinButton, OnClickStoreButton);
            Bind(host.PaidHintButton, () => OnClickMiniGamePaidHint(host.MiniGameUniqueID));
            // A mini game may have several skip buttons, and all of them make the same request.
            foreach (var button in host.SkipButtons) Bind(button, () => OnClickMiniGameSkip(host.MiniGameUniqueID));
            Bind(host.BuyObjectButton, () => OnClickMiniGameBuy(host));
            Bind(host.OutOfMovesBuyWithHintButton, () => OnClickMiniGameOutOfMovesUseHint(host.MiniGameUniqueID));
            Bind(host.OutOfMovesBuyWithAdsButton, () => OnClickMiniGameOutOfMovesWatchAds(host.MiniGameUniqueID));
        }
        // For solvings and hidden games only the skip button is bound here.
        foreach (var host in SolvingManagers) Bind(host.SkipButton, () => OnClickSolvingSkip(host.SolvingUniqueID));
        foreach (var host in HiddenGameManagers) Bind(host.SkipButton, () => OnClickHiddenGameSkip(host.HiddenGameUniqueID));
    }

    // The game manager lives as long as the container, so that nothing here has to be undone.
    void ListenToGameManager()
    {
        // Each of these is added once as well; added twice, one grant would be carried out twice.
        GameManager.OnSettingsPageOpened.Add(OnSettingsPageOpened);
        GameManager.OnSettingsPageClosed.Add(OnSettingsPageClosed);
        GameManager.OnStorePageOpened.Add(OnStorePageOpened);
        GameManager.OnStorePageClosed.Add(OnStorePageClosed);
        GameManager.OnUIUpdate.Add(OnUIUpdate);

        GameManager.OnLevelReset.Add(OnLevelReset);
        GameManager.OnHome.Add(OnHome);
        // Only skipping comes from GameManager; completion comes from the hub's OnLevelCompleted,
        // which OnStarted listens to.
        GameManager.OnLevelSkip.Add(OnLevelSkip);

        // From here on come the grants. A new paid action needs its line here besides its button,
        // or what GameManager grants won't reach the activity through this container.
        GameManager.OnLevelHint.Add(OnLevelHint);
        GameManager.OnLevelWalkthrough.Add(OnLevelWalkthrough);
        GameManager.OnPuzzleSkip.Add(OnPuzzleSkip);
        GameManager.OnPuzzlePaidHint.Add(OnPuzzlePaidHint);
        GameManager.OnPuzzleVideo.Add(OnPuzzleVideo);
        GameManager.OnPuzzleEasy.Add(OnPuzzleEasy);
        GameManager.OnPuzzleMedium.Add(OnPuzzleMedium);
        GameManager.OnPuzzleOutOfMovesUseHint.Add(OnPuzzleOutOfMovesUseHint);
        GameManager.OnPuzzleOutOfMovesWatchAds.Add(OnPuzzleOutOfMovesWatchAds);
        GameManager.OnPuzzleChallengeAccept.Add(OnPuzzleChallengeAccepted);
        GameManager.OnSolvingSkip.Add(OnSolvingSkip);
        GameManager.OnMiniGamePaidHint.Add(OnMiniGamePaidHint);
        GameManager.OnMiniGameSkip.Add(OnMiniGameSkip);
        GameManager.OnMiniGameBuy.Add(OnMiniGameBuy);
        GameManager.OnMiniGameOutOfMovesUseHint.Add(OnMiniGameOutOfMovesUseHint);
        GameManager.OnMiniGameOutOfMovesWatchAds.Add(OnMiniGameOutOfMovesWatchAds);
        GameManager.OnHiddenGameHint.Add(OnHiddenGameHint);
        GameManager.OnHiddenGameSkip.Add(OnHiddenGameSkip);
    }

    public void OnClickWalkthroughButton()
    {
        PlayClick();
        GameManager.OnClickLevelWalkthroughButton();
    }

    public void OnClickSettingsButton()
    {
        PlayClick();
        GameManager.OpenSettingsPage();
    }

    /// <summary>
    /// Plays no click of its own, unlike the two above. The coin buttons of puzzles and mini games
    /// lead here too.
    /// </summary>
    public void OnClickStoreButton() => GameManager.OpenStorePage();

    /// <summary>
    /// Without an audio manager there is only silence; the caller goes on and opens its page all
    /// the same.
    /// </summary>
    void PlayClick() => MainContainerAudioManager.Alive()?.StartPlayingAudio(0);

    /// <summary>
    /// The hub is told before the event is raised, so that a listener such as EventOnSettingsPage
    /// already finds it in its new state. The three handlers below keep this order, on closing too.
    /// </summary>
    void OnSettingsPageOpened()
    {
        BaseLevelManager.SetIsInSettingsPage(true);
        OpenedSettingsPage.Raise();
    }

    void OnSettingsPageClosed()
    {
        BaseLevelManager.SetIsInSettingsPage(false);
        ClosedSettingsPage.Raise();
    }

    /// <summary>
    /// The store is reported to the hub separately from the settings, so closing one page doesn't
    /// report the other as closed.
    /// </summary>
    void OnStorePageOpened()
    {
        BaseLevelManager.SetIsInStorePage(true);
        OpenedStorePage.Raise();
    }

    void OnStorePageClosed()
    {
        BaseLevelManager.SetIsInStorePage(false);
        ClosedStorePage.Raise();
    }
}
