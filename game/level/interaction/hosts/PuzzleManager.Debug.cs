namespace Zeza_Common;

// For those who make levels: the puzzle's views without its events; scenes bind them to buttons of their own.
public partial class PuzzleManager
{
    public void Debug_OpenPuzzleForTesting()
    {
        SetPuzzleShown(true);
        SetShown(false, HintCanvasGameObject, FreeHintPanel, PaidHintPanel, FullBlockCanvas);
    }

    public void Debug_ClosePuzzleForTesting()
    {
        SetPuzzleShown(false);
        Debug_HideHint();
    }

    public void Debug_ShowFreeHint() => ShowOnly(FreeHintPanel);
    public void Debug_ShowPaidHint() => ShowOnly(PaidHintPanel);
    public void Debug_HideHint() => HideHints();
}
