namespace Zeza_Common.Zeza_Level_412.Cutscene;

/// <summary>The talk before the wall in the lake tunnel.</summary>
public sealed class Dialoguemanager : CutsceneDialogue;
