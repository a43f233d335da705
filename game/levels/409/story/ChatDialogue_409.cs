namespace Zeza_Common.Zeza_Level_409;

/// <summary>What Bruno mumbles, half asleep.</summary>
public sealed class ChatDialogue_409 : ChatBoxDialogue;
