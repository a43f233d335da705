namespace Zeza_Common;

/// <summary>The chat boxes of "The Light That Looks Away".</summary>
public sealed class DialogueManagerrrr_405 : ChatBoxDialogue;
