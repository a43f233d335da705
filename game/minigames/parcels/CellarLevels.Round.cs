namespace Zeza_Common.VoviDidud;

// What is kept of a level that was begun, and how it goes on from there.
public sealed partial class CellarLevels
{
    /// <param name="Boxes">None when a try has just been lost.</param>
    /// <param name="Swipe">It was under way, and is made once more.</param>
    sealed record Round(int Level, int Resets, Manager.Lying[]? Boxes, string? Swipe = null);

    bool isBegun;

    void KeepRound()
    {
        if (!isBegun) return;
        if (manager.IsLost) earnedCoinsPuzzleManager.KeepRound(new Round(levelIndex, resetCount + 1, null));
        else if (manager.IsAtRest) earnedCoinsPuzzleManager.KeepRound(new Round(levelIndex, resetCount, manager.Kept));
    }

    void KeepSwipe(BoxSwipe swipe)
    {
        if (manager.IsAtRest) earnedCoinsPuzzleManager.KeepRound(new Round(levelIndex, resetCount, manager.Kept, $"{swipe}"));
    }

    bool CanGoOn(Round round) => round.Level == levelIndex && round.Resets >= 0 && (round.Boxes is null || manager.CanLieSo(round.Boxes));

    void GoOnWith(Round round)
    {
        (resetCount, isBegun) = (round.Resets, true);
        if (round.Boxes is { } boxes) manager.LieSo(boxes);
        walkThrough.Stop();
        if (BoxSwipe.Read(round.Swipe) is { } swipe) (manager.getBox(swipe.Row, swipe.Col) as LooseBox)?.Swipe(swipe);
    }
}
