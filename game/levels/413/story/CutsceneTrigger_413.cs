namespace Zeza_Common.Zeza_Level_413;

/// <summary>What the level's cut-scenes call.</summary>
public sealed class CutsceneTrigger_413 : CutsceneCalls
{
    public void playDialogue(int value) => PlayDialogue(value);
}
