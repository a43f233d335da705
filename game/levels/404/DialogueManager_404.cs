namespace Zeza_Common.Zeza_Level_404;

/// <summary>The chat boxes of "The Doll Hospital".</summary>
public sealed class DialogueManager_404 : ChatBoxDialogue;
