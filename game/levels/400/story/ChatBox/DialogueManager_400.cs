namespace Zeza_Common.Zeza_Level_400.ChatBox;

/// <summary>What the warden says in his sleep.</summary>
public sealed class DialogueManager_400 : ChatBoxDialogue;
