namespace Zeza_Common.Zeza_Level_410.Character333;

/// <summary>The talk in the snow before the lodge. Its cut-scene always goes on when it is over.</summary>
public sealed class Dialoguemanager_410 : CutsceneDialogue
{
    protected override CutsceneSteering Steering => CutsceneSteering.AlwaysTriggers;
}
