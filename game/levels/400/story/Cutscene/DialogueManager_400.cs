namespace Zeza_Common.Zeza_Level_400.Cutscene;

/// <summary>What the Finder says in the cut-scenes.</summary>
public sealed class DialogueManager_400 : ChatBoxDialogue;
