namespace Zeza_Common.Zeza_Level_400;

/// <summary>What the level's cut-scenes call.</summary>
public sealed class CutsceneTrigger : CutsceneCalls
{
    public void PlayChatBox(int id) => PlayDialogue(id);
    public void CutsceneTriggerCall() => OnTrigger();
}
