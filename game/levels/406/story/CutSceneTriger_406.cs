namespace Zeza_Common.Zeza_Level_406;

/// <summary>What the level's cut-scenes call.</summary>
public sealed class CutSceneTriger_406 : CutsceneCalls;
