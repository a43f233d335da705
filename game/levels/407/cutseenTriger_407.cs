namespace Zeza_Common.Zeza_Level_407;

/// <summary>What the level's cut-scenes call.</summary>
public sealed class cutseenTriger_407 : CutsceneCalls
{
    public void playDialogue(int value) => PlayDialogue(value);
}
