namespace Zeza_Common.Zeza_Level_401;

/// <summary>All that is said in "Twelve Notes", in chat boxes.</summary>
public sealed class DialogueManager_369 : ChatBoxDialogue;
