using Zeza_Common;

namespace Zeza_Common_407.Solving1;

/// <summary>A can on the rails.</summary>
public sealed class move_407 : MovablePiece;
