using System.Globalization;
using Orun_Plix;

namespace Zeza_Common;

// A win is kept until its stars are taken and the next level has come: who is cut off in between is offered them again, or goes on.
public sealed partial class EarnedCoinsPuzzleManager
{
    const string WinMark = "win ";

    /// <param name="stars">Those that are still to be taken.</param>
    internal void KeepWin(int stars)
    {
        Record.customSave.RemoveAll(kept => IsRound(kept) || IsWin(kept));
        AddCustomStringToSaveData($"{WinMark}{stars}");
    }

    void EndWin()
    {
        if (Record.customSave.RemoveAll(IsWin) > 0) Save();
    }

    void GoOnWithWin()
    {
        if (Record.customSave.Find(IsWin) is not { } win || Shell is not EarnCoinManager shell) return;
        if (int.TryParse(win.AsSpan(WinMark.Length), NumberStyles.None, CultureInfo.InvariantCulture, out int stars) && stars > 0)
        {
            shell.Offer(stars);
            return;
        }
        PuzzleContinue();
        onPuzzleNext();
    }

    static bool IsWin(string? custom) => custom?.StartsWith(WinMark, StringComparison.Ordinal) == true;
}
