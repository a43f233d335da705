namespace Zeza_Common;

// For those who make levels: the game's views without its events; scenes bind them to buttons of their own.
public sealed partial class MiniGameManager
{
    public void Debug_OpenMiniGameForTesting()
    {
        SetShown(true, MiniGameGameObject, MiniGameCamera, MiniGameCanvas);
        SetShown(false, MiniGameLoseCanvas, HintCanvasGameObject, FreeHintPanel, PaidHintPanel, FullBlockCanvas);
    }

    public void Debug_CloseMiniGameForTesting()
    {
        SetShown(false, MiniGameGameObject, MiniGameCamera, MiniGameCanvas, MiniGameLoseCanvas);
        Debug_HideHintForTesting();
    }

    public void Debug_ShowFreeHintForTesting() => ShowOnly(FreeHintPanel);
    public void Debug_ShowPaidHintForTesting() => ShowOnly(PaidHintPanel);
    public void Debug_HideHintForTesting() => HideHints();
}
