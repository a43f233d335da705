namespace Zeza_Common.Bubbles;

// What is kept of a level that was begun, and how it goes on from there.
public sealed partial class BallManager
{
    /// <summary>The board between two shots; none is loaded yet right after one.</summary>
    /// <param name="Order">The place of the colour that comes next.</param>
    sealed record Round(int Level, int Shots, int Order, BallColors? Loaded, BallColors? Spare, string Rows);

    Round Begun => new(levelManager.levelIndex, level.maxBall, 0, level.startingBall, level.spareBall, Join(level.Rows));

    /// <summary>No shot was made, and no ball swapped.</summary>
    public bool IsUntouched => ballCount == level.maxBall && ballHolder.Ball?.Color == level.startingBall;

    internal override void Swapped() => KeepRound();

    void KeepRound() => levelManager.earnedPuzzleManager.KeepRound(
        new Round(levelManager.levelIndex, ballCount, ballIndex, ballHolder.Ball?.Color, exchangeBall.Ball?.Color, Join(Field.Write())));

    bool CanGoOn(Round round) => round.Level == levelManager.levelIndex
        && round.Shots >= 0 && round.Shots <= level.maxBall && round.Order >= 0 && round.Order < level.ballTransformList.Count
        && new[] { round.Loaded, round.Spare }.All(ball => ball is not { } colour || IsServed(colour))
        && (round.Shots > 0 || round.Spare is not null || round.Rows == "") && CanHang(round.Rows, Space.LosingRow);

    void TakeUp(Round round)
    {
        (ballCount, ballIndex, resolving) = (round.Shots, round.Order, false);
        HangUp(round.Rows);
        if (round.Spare is { } spare) exchangeBall.SpawnBall(spare);
        if (Field.Taken.Count == 0)
        {
            After(PanelAfter, () =>
            {
                levelManager.Win();
                levelManager.End(won: true);
            });
            return;
        }
        if (round.Loaded is { } loaded) ballHolder.SpawnBall(loaded);
        else Reload();
        (ballHolder.isballSpawned, cannonController.isPlayable) = (true, true);
        KeepRound();
        ShowShots();
        ShowNext();
        Line.Watch(Field);
    }
}
