namespace Zeza_Common.Zeza_Level_406_Ball;

/// <summary>The ball of glass on the lens track.</summary>
public sealed class Ball : MovablePiece;
