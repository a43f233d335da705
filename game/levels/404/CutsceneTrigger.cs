namespace Zeza_Common.Zeza_Level_404;

/// <summary>What the level's cut-scenes call.</summary>
public sealed class CutsceneTrigger : CutsceneCalls
{
    public void playDialogue(int value) => PlayDialogue(value);
}
