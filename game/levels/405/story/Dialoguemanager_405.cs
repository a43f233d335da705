namespace Zeza_Common.Zeza_Level_405;

/// <summary>The talk on the causeway, and what the parrot has heard.</summary>
public sealed class Dialoguemanager_405 : CutsceneDialogue;
