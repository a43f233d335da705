namespace Zeza_Common.Zeza_Level_410;

/// <summary>The chat boxes of "Six Pieces of a Face".</summary>
public sealed class DialogueManagerrr_410 : ChatBoxDialogue;
