namespace Zeza_Common.Zeza_Level_409.cutscenetext;

/// <summary>What Bruno mumbles, half asleep.</summary>
public sealed class DialogueManager : ChatBoxDialogue;
