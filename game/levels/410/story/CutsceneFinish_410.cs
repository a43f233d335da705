namespace Zeza_Common.Zeza_Level_410;

/// <summary>Tells the scene that a cut-scene is over.</summary>
public sealed class CutsceneFinish_410 : CutsceneCalls;
