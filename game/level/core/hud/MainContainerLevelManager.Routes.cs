using Zeza.Engine;

namespace Zeza_Common;

// Every paid action goes the same way: a button, the game manager, which asks and charges, and the activity with that id.
public partial class MainContainerLevelManager
{
    void BindHostButtons()
    {
        foreach (var host in PuzzleManagers)
        {
            Bind(host.CoinButton, OnClickStoreButton);
            Bind(host.SkipButton, () => GameManager.OnClickPuzzleSkip(host.PuzzleUniqueID));
            Bind(host.OutOfMovesSkipButton, () => GameManager.OnClickPuzzleSkip(host.PuzzleUniqueID));
            Bind(host.PaidHintButton, () => GameManager.OnClickPuzzlePaidHint(host.PuzzleUniqueID));
            Bind(host.WalkthroughButton, () => GameManager.OnClickPuzzleVideo(host.PuzzleUniqueID));
            Bind(host.EasyModeButton, () => GameManager.OnClickPuzzleEasy(host.PuzzleUniqueID));
            Bind(host.MediumModeButton, () => GameManager.OnClickPuzzleMedium(host.PuzzleUniqueID));
            Bind(host.OutOfMovesBuyWithHintButton, () => GameManager.OnClickPuzzleOutOfMovesUseHint(host.PuzzleUniqueID));
            Bind(host.OutOfMovesBuyWithAdsButton, () => GameManager.OnClickPuzzleOutOfMovesWatchAds(host.PuzzleUniqueID));
            Bind(host.ChallengeAcceptButton, () => GameManager.OnClickPuzzleChallengeAccept(host.PuzzleUniqueID));
        }
        foreach (var host in MiniGameManagers)
        {
            Bind(host.CoinButton, OnClickStoreButton);
            Bind(host.PaidHintButton, () => GameManager.OnClickMiniGamePaidHint(host.MiniGameUniqueID));
            foreach (var button in host.SkipButtons) Bind(button, () => GameManager.OnClickMiniGameSkip(host.MiniGameUniqueID));
            Bind(host.BuyObjectButton, () => GameManager.OnClickMiniGameBuy(host.MiniGameUniqueID, host.BuyObjectSprite));
            Bind(host.OutOfMovesBuyWithHintButton, () => GameManager.OnClickMiniGameOutOfMovesUseHint(host.MiniGameUniqueID));
            Bind(host.OutOfMovesBuyWithAdsButton, () => GameManager.OnClickMiniGameOutOfMovesWatchAds(host.MiniGameUniqueID));
        }
        foreach (var host in SolvingManagers) Bind(host.SkipButton, () => GameManager.OnClickSolvingSkip(host.SolvingUniqueID));
        foreach (var host in HiddenGameManagers) Bind(host.SkipButton, () => GameManager.OnClickHiddenGameSkip(host.HiddenGameUniqueID));
    }

    // The game manager lives as long as the container, so that nothing here has to be undone.
    void ListenToGameManager()
    {
        GameManager.OnSettingsPageOpened.Add(OnSettingsPageOpened);
        GameManager.OnSettingsPageClosed.Add(OnSettingsPageClosed);
        GameManager.OnStorePageOpened.Add(OnStorePageOpened);
        GameManager.OnStorePageClosed.Add(OnStorePageClosed);
        GameManager.OnUIUpdate.Add(OnUIUpdate);

        GameManager.OnLevelReset.Add(OnLevelReset);
        GameManager.OnHome.Add(OnHome);
        GameManager.OnLevelSkip.Add(OnLevelSkip);

        GameManager.OnLevelHint.Add(() => BaseLevelManager.BaseHintManager.Alive()?.OnHint());
        GameManager.OnLevelWalkthrough.Add(() => Stage.Device.OpenLink(LevelWalkthroughLink));
        GameManager.OnPuzzleSkip.Add(id => FindPuzzleManager(id)?.PuzzleSkip());
        GameManager.OnPuzzlePaidHint.Add(id => FindPuzzleManager(id)?.PuzzlePaidHint());
        GameManager.OnPuzzleVideo.Add(id => FindPuzzleManager(id)?.PuzzleWalkthrough());
        GameManager.OnPuzzleEasy.Add(id => FindPuzzleManager(id)?.PuzzleEasyMode());
        GameManager.OnPuzzleMedium.Add(id => FindPuzzleManager(id)?.PuzzleMediumMode());
        GameManager.OnPuzzleOutOfMovesUseHint.Add(id => FindPuzzleManager(id)?.PuzzleOutOfMovesUseHint());
        GameManager.OnPuzzleOutOfMovesWatchAds.Add(id => FindPuzzleManager(id)?.PuzzleOutOfMovesWatchAd());
        GameManager.OnPuzzleChallengeAccept.Add(id => FindPuzzleManager(id)?.OnPuzzleChallengeAccept());
        GameManager.OnSolvingSkip.Add(id => FindSolvingManager(id)?.SolvingSkip());
        GameManager.OnMiniGamePaidHint.Add(id => FindMiniGameManager(id)?.MiniGamePaidHint());
        GameManager.OnMiniGameSkip.Add(id => FindMiniGameManager(id)?.MiniGameSkip());
        GameManager.OnMiniGameBuy.Add(id => FindMiniGameManager(id)?.MiniGameBuyObject());
        GameManager.OnMiniGameOutOfMovesUseHint.Add(id => FindMiniGameManager(id)?.MiniGameOutOfMovesUseHint());
        GameManager.OnMiniGameOutOfMovesWatchAds.Add(id => FindMiniGameManager(id)?.MiniGameOutOfMovesWatchAd());
        GameManager.OnHiddenGameHint.Add(id => FindHiddenGameManager(id)?.BaseHiddenGameHintManager.Alive()?.OnHint());
        GameManager.OnHiddenGameSkip.Add(id => FindHiddenGameManager(id)?.HiddenGameSkip());
    }

    public PuzzleManager? FindPuzzleManager(int id) => PuzzleManagers.Find(host => host != null && host.PuzzleUniqueID == id);
    public SolvingManager? FindSolvingManager(int id) => SolvingManagers.Find(host => host != null && host.SolvingUniqueID == id);
    public MiniGameManager? FindMiniGameManager(int id) => MiniGameManagers.Find(host => host != null && host.MiniGameUniqueID == id);
    public HiddenGameManager? FindHiddenGameManager(int id) => HiddenGameManagers.Find(host => host != null && host.HiddenGameUniqueID == id);

    /// <summary>The player asks for the level's next clue.</summary>
    public void OnClickHintButton() => GameManager.OnClickHintButton();

    /// <summary>The player asks for a clue in a hidden-object game.</summary>
    public void OnClickHiddenGameHintButton(int hiddenGameID) => GameManager.OnClickHiddenGameHintButton(hiddenGameID);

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

    public void OnClickStoreButton() => GameManager.OpenStorePage();

    void PlayClick() => MainContainerAudioManager.Alive()?.StartPlayingAudio(0);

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
