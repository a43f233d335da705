namespace Zeza_Common.Zeza_Level_396.Puzzle1;

/// <summary>A weight of the red machine.</summary>
public sealed class L1_P1_Piece : MovablePiece;
