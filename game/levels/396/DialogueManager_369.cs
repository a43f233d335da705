namespace Zeza_Common.Zeza_Level_396.CutScene;

/// <summary>The small talk of the level.</summary>
public sealed class DialogueManager_369 : ChatBoxDialogue;
