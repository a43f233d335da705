namespace Zeza_Common.Zeza_Level_405;

/// <summary>A lens in the tray.</summary>
public sealed class Piece_405 : MovablePiece;
