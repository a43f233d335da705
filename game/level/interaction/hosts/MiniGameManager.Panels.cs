using Zeza.Engine;

namespace Zeza_Common;

// What lies over a mini game: its hints, and the ways on after a loss.
public sealed partial class MiniGameManager
{
    public void MiniGameFreeHint() => ShowHint(OnMiniGameFreeHint, FreeHintPanel);
    public void MiniGamePaidHint() => ShowHint(OnMiniGamePaidHint, PaidHintPanel);

    public void MiniGameCloseHintPanel()
    {
        MiniGameContinue();
        HideHints();
    }

    /// <summary>Says that the game inside is lost: for games that are made of scene data alone.</summary>
    public void Lose() => OnMiniGameLost.Raise();

    /// <summary>The game is lost: pages over this panel neither stop it nor let it go on.</summary>
    public void MiniGameLosePanelOpened()
    {
        OnMiniGameLosePanelOpened.Raise();
        MiniGameLoseCanvas.Alive()?.Show();
        ListenToPages(false);
    }

    public void MiniGameLosePanelClosed()
    {
        MiniGameLoseCanvas.Alive()?.Hide();
        ListenToPages(true);
    }

    public void MiniGameReset()
    {
        OnMiniGameReset.Raise();
        BlockForAMoment();
        MiniGameLosePanelClosed();
    }

    public void HidePuzzleBlockCanvas() => Unblock();

    public void MiniGameOutOfMovesUseHint()
    {
        OnMiniGameOutOfMovesUseHint.Raise();
        MiniGameLosePanelClosed();
    }

    public void MiniGameOutOfMovesWatchAd()
    {
        OnMiniGameOutOfMovesWatchAd.Raise();
        MiniGameLosePanelClosed();
    }

    public void MiniGameBuyObject()
    {
        MiniGameLosePanelClosed();
        After(1, OnMiniGameObjectsBought);
    }

    public void OnMiniGameObjectsBought() => OnMiniGameBuyObjects.Raise();
}
