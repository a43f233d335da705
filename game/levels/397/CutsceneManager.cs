namespace Zeza_Common.Zeza_Level_397;

/// <summary>What the level's cut-scenes call.</summary>
public sealed class CutsceneManager : CutsceneCalls
{
    public void PlayChatBox(int id) => PlayDialogue(id);
    public void OnTriggerEvent() => OnTrigger();
}
