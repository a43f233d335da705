namespace Zeza_Common.Zeza_Level_398.CharacterText;

/// <summary>The conversation with the night warden on the speaking tube.</summary>
public sealed class Dialoguemanager : CutsceneDialogue;
