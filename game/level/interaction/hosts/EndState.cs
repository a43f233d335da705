namespace Zeza_Common;

/// <summary>How far the end of a game is, for the frame around it. Each opening begins anew.</summary>
public enum EndState
{
    Undecided,

    /// <summary>The game is won or skipped, and can be looked at for a moment.</summary>
    Decided,

    /// <summary>The frame is telling the level.</summary>
    Telling,

    /// <summary>Everybody has heard of it.</summary>
    Told,
}
