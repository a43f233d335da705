namespace Zeza_Common.Zeza_Level_403.ChatBox;

/// <summary>The chat boxes that the cut-scenes of "Nobody's Car" start.</summary>
public sealed class DialogueManagerrr_402 : ChatBoxDialogue;
