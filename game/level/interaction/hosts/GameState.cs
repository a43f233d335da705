namespace Zeza_Common;

/// <summary>How far a game inside a level has come: the puzzle itself, and the frame around it for each of its openings.</summary>
public enum GameState
{
    /// <summary>It stands as it was at the start.</summary>
    Untouched,

    /// <summary>The player is at it.</summary>
    Playing,

    /// <summary>A page lies over it; clocks stand still.</summary>
    Paused,

    /// <summary>The last move has ended behind a page, which may be asking whether to skip the game. It counts when that is closed.</summary>
    SolvedBehindPage,

    /// <summary>The player has done it. Nobody can touch it any more, and its end is told in a moment.</summary>
    Solved,

    /// <summary>The same, without its being solved.</summary>
    Skipped,

    /// <summary>The frame is telling the level of the end.</summary>
    Ending,

    /// <summary>Everybody has heard of the end.</summary>
    Over,
}
