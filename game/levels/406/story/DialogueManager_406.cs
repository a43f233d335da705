namespace Zeza_Common.Zeza_Level_406;

/// <summary>All that is said in "Every Night Is Opening Night", in chat boxes.</summary>
public sealed class DialogueManager_406 : ChatBoxDialogue;
