namespace Zeza_Common.Zeza_Level_398;

/// <summary>What is said in the opening and the ending.</summary>
public sealed class DialogueManager_369 : ChatBoxDialogue;
