namespace Zeza_Common.Zeza_Level_396.CutScene;

/// <summary>Lets the level's cut-scenes begin the talk in bubbles.</summary>
public sealed class Tri : CutsceneCalls
{
    public void PlayChatBox(int id) => PlayDialogue(id);
    public void OnTriggerEvent() => OnTrigger();
}
