namespace Zeza_Common.Zeza_Level_399;

/// <summary>What the level's cut-scenes call.</summary>
public sealed class CutSceneTriger_399 : CutsceneCalls;
