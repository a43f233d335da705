namespace Zeza_Common.Zeza_Level_396.Solving1;

/// <summary>A sign on the lock of the cabinet.</summary>
public sealed class SL_L1_Solving1_PieceScript : MovablePiece;
