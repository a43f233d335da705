namespace Zeza_Common.Zeza_Level_412.ChatBox;

/// <summary>What Zeza says on the way to her window.</summary>
public sealed class DialogueManager_369 : ChatBoxDialogue;
