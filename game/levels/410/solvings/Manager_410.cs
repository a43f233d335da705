namespace Zeza_Common.Zeza_Level_410;

/// <summary>The glass butterflies, and the shadows that they have left on the pane.</summary>
public sealed class Manager_410 : LoosePieces;
