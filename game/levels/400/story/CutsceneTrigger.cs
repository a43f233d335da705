using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_400;

/// <summary>Starts a conversation from a cut-scene, and tells the scene when a moment of it has come.</summary>
public sealed class CutsceneTrigger : Component
{
    public required Cutscene.DialogueManager_400 chatBoxmanager;
    public SceneEvent OnCutsceneTriggered = new();

    public void PlayChatBox(int id) => chatBoxmanager.PlayDialogue(id);
    public void CutsceneTriggerCall() => OnCutsceneTriggered.Raise();
}
