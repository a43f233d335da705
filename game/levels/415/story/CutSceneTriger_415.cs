namespace Zeza_Common.Zeza_Level_415;

/// <summary>What the level's cut-scenes call.</summary>
public sealed class CutSceneTriger_415 : CutsceneCalls;
