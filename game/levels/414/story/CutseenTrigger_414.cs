namespace Zeza_Common.Zeza_Level_414;

/// <summary>What the level's cut-scenes call.</summary>
public sealed class CutseenTrigger_414 : CutsceneCalls
{
    public void playDialogue(int value) => PlayDialogue(value);
}
