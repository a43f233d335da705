using System.Globalization;
using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

// A win is kept from the last move on, until its stars are taken and the next level has come: who leaves in between takes them along,
// and who is cut off is offered them again, or goes on.
public sealed partial class EarnedCoinsPuzzleManager
{
    const string WinMark = "win ";

    /// <summary>The stars that are still to be taken.</summary>
    internal int KeptStars => Record.customSave.Find(IsWin) is { } win
        && int.TryParse(win.AsSpan(WinMark.Length), NumberStyles.None, CultureInfo.InvariantCulture, out int stars) ? stars : 0;

    /// <summary>The level is won, and pays what the game's table says for the progress that is saved now: so win first, then save.</summary>
    public void Win() => Shell?.Win(Record.currentPuzzleState);

    /// <summary>The level is won, and its stars are the player's whatever happens now. Say so at the last move, before it has been seen to its end.</summary>
    public void Win(int stars)
    {
        if (EarnCoinManager is null) KeepWin(stars); // The shell will find it when it comes.
        else Shell?.Win(stars, Record.currentPuzzleState);
    }

    /// <summary>The last move has been seen: the stars are offered.</summary>
    public void ShowWin() => EarnCoinManager.Alive()?.ShowWin();

    /// <param name="stars">Those that are still to be taken.</param>
    internal void KeepWin(int stars)
    {
        Record.customSave.RemoveAll(IsWin);
        AddCustomStringToSaveData($"{WinMark}{stars}");
    }

    /// <summary>The stars are taken, or the player has begun the level again before they were offered.</summary>
    internal void EndWin()
    {
        if (Record.customSave.RemoveAll(IsWin) > 0) Save();
    }

    void GoOnWithWin()
    {
        if (!Record.customSave.Exists(IsWin) || Shell is not EarnCoinManager shell) return;
        if (KeptStars is > 0 and var stars)
        {
            shell.Offer(stars);
            return;
        }
        PuzzleContinue();
        onPuzzleNext();
    }

    static bool IsWin(string? custom) => custom?.StartsWith(WinMark, StringComparison.Ordinal) == true;
}
