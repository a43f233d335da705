namespace Zeza_Common.Zeza_Level_413;

/// <summary>The chat boxes of "The Listener".</summary>
public sealed class DialogueManager_413 : ChatBoxDialogue;
