namespace Zeza_Common.Zeza_Level_409;

/// <summary>The talk in the snowed-in car, for which the opening stands still.</summary>
public sealed class DialogueManager_409 : CutsceneDialogue
{
    protected override CutsceneSteering Steering => CutsceneSteering.StandsStill;
}
