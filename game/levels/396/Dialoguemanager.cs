namespace Zeza_Common.Zeza_Level_396;

/// <summary>The conversations of the level's cut-scenes: the opening, and the woman in the glass.</summary>
public sealed class Dialoguemanager : CutsceneDialogue;
