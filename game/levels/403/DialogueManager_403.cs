namespace Zeza_Common.Zeza_Level_403;

/// <summary>All that is said at the Moor Inn.</summary>
public sealed class DialogueManager_403 : ChatBoxDialogue;
