namespace Zeza_Common.Zeza_Level_411;

/// <summary>The chat boxes of "The Boy Who Remembers".</summary>
public sealed class DialogueManager_369 : ChatBoxDialogue;
