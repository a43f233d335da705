namespace Orun_Plix;

/// <summary>A place on a board of times, in milliseconds.</summary>
public sealed record BoardEntry(long Rank, string Name, double Time, string Player = "");

/// <summary>A part of a board, the best first, and the player's own place if he has one.</summary>
public sealed record BoardTimes(List<BoardEntry> Entries, BoardEntry? Own);
