namespace Zeza_Common;

/// <summary>How far the player has come with a game inside a level.</summary>
public enum GameState
{
    /// <summary>It stands as it was at the start.</summary>
    Untouched,

    /// <summary>He has changed something.</summary>
    Playing,

    /// <summary>His last move has ended behind a page, which may be asking whether to skip the game. It counts when that is closed.</summary>
    SolvedBehindPage,

    /// <summary>He has done it, and nobody can touch it any more.</summary>
    Solved,

    /// <summary>The same, without its being solved.</summary>
    Skipped,
}
