namespace Zeza_Common.Zeza_Level_405;

/// <summary>Tells the scene that a cut-scene is over.</summary>
public sealed class Cutscenefinish_405 : CutsceneCalls;
