namespace Zeza_Common.Zeza_Level_408.DialogueManager;

/// <summary>The talk beside the car in the snowdrift. It has no close button.</summary>
public sealed class DIalogueManager_4 : CutsceneDialogue;
