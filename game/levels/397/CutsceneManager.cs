using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_397;

/// <summary>Starts a conversation from a cut-scene, and tells the scene when a moment of it has come.</summary>
public sealed class CutsceneManager : Component
{
    public required DialogueManager dialogueManager;
    public SceneEvent OnTrigger = new();

    public void PlayChatBox(int id) => dialogueManager.PlayDialogue(id);
    public void OnTriggerEvent() => OnTrigger.Raise();
}
