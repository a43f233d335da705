namespace Zeza_Common.Zeza_Level_410;

/// <summary>The face in six strips.</summary>
public sealed class Manageeer_410 : LoosePieces;
