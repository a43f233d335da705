using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The bridge between a game's host and the shell. Without a shell, a plain panel stands in for all of its panels.</summary>
public sealed class ZezaEarnCoinManager : Component
{
    const float PanelSeconds = 2;

    public BaseEarnCoinManager? BaseEarnCoinManager;
    public required SceneObject CoinCollectPanel;

    public readonly SceneEvent PuzzleReset = new(), PuzzleContine = new(), OnPuzzleNext = new(), PuzzlePlay = new(), PuzzlePause = new();
    public readonly SceneEvent GiveHintsWatchAds = new();

    // The shell lies in the same template and ends with it, so nothing has to be taken back.
    public void InitializeEarnCoinManager()
    {
        if (BaseEarnCoinManager is not { } shell) return;
        shell.InitialzeManager();
        shell.OnPuzzleReset.Add(PuzzleReset.Raise);
        shell.OnPuzzleContinue.Add(PuzzleContine.Raise);
        shell.OnPuzzlePlay.Add(PuzzlePlay.Raise);
        shell.OnPuzzlePause.Add(PuzzlePause.Raise);
        shell.GiveHintsWatchAds.Add(GiveHintsWatchAds.Raise);
        shell.OnPuzzleNext.Add(OnPuzzleNext.Raise);
    }

    public void AddCoinAndAnimate(int PuzzleID, float delayTime) => Ask(shell => shell.AddCoinAndAnimate(PuzzleID, delayTime), PuzzleContine);
    public void ShowWin() => Ask(shell => shell.ShowWin(), PuzzleContine);
    public void ShowPuzzleResetPanel() => Ask(shell => shell.ShowPuzzleResetPanel(), PuzzleReset);
    public void ShowPuzzleOutOfMovesPanel() => Ask(shell => shell.ShowPuzzleOutOfMovesPanel(), PuzzleReset);
    public void ShowPuzzleRestartPanel() => Ask(shell => shell.ShowPuzzleRestartPanel(), PuzzleReset);

    public void HideCoinCollectPanel() => CoinCollectPanel.Hide();

    void Ask(Action<BaseEarnCoinManager> request, SceneEvent answerWithoutShell)
    {
        if (BaseEarnCoinManager is { } shell)
        {
            request(shell);
            return;
        }
        CoinCollectPanel.Show();
        After(PanelSeconds, () =>
        {
            HideCoinCollectPanel();
            answerWithoutShell.Raise();
        });
    }
}
