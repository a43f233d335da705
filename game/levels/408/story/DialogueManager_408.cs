namespace Zeza_Common.Zeza_Level_408.ChatBox;

/// <summary>The chat boxes of "Two Glasses".</summary>
public sealed class DialogueManager_408 : ChatBoxDialogue;
