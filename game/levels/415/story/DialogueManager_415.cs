namespace Zeza_Common.Zeza_Level_415;

/// <summary>The chat boxes of "The Last Call".</summary>
public sealed class DialogueManager_415 : ChatBoxDialogue;
