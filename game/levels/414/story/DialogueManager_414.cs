namespace Zeza_Common.Zeza_Level_414;

/// <summary>What is said around the tower.</summary>
public sealed class DialogueManager_414 : ChatBoxDialogue;
