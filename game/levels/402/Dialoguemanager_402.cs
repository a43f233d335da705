namespace Zeza_Common.Zeza_Level_402;

/// <summary>The four talks with Bruno, Wim and Wanda.</summary>
public sealed class Dialoguemanager_402 : CutsceneDialogue;
