namespace Orun_Plix;

/// <summary>What a poster pays that was watched to the end. The page that asks for it leaves the number in <c>RewardedAdID</c>.</summary>
enum PosterReward
{
    Hint = 1, Skip, Video, Key,
    // Paid on a saucer, from which the player takes them.
    GoldOnSaucer, SilverOnSaucer, KeyOnSaucer,
    // More moves, for a level's puzzle or mini game.
    PuzzleMoves = 10, MiniGameMoves,
    // Gold towards a skip that the player can't pay.
    PuzzleSkip, MiniGameSkip, SolvingSkip, HiddenGameSkip,
    /// <summary>Whatever the open mini game has offered.</summary>
    InMiniGame,
    DailyGift, Spin,
    /// <summary>A task's reward for the second time.</summary>
    TaskAgain,
}
