namespace Zeza_Common.Zeza_Level_397;

/// <summary>All that is said in Mrs. Pell's house.</summary>
public sealed class DialogueManager : ChatBoxDialogue;
