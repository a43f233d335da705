namespace Zeza_Common.Zeza_Level_399;

/// <summary>All that is said, and drawn, on the ferry.</summary>
public sealed class DialogueManager_399 : ChatBoxDialogue;
