using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_396.CutScene;

/// <summary>Starts small talk from a cut-scene, and tells the scene when a moment of it has come.</summary>
public sealed class Tri : Component
{
    public required DialogueManager_369 dialogueManager_369;
    public SceneEvent OnTrigger = new();

    public void PlayChatBox(int id) => dialogueManager_369.PlayDialogue(id);
    public void OnTriggerEvent() => OnTrigger.Raise();
}
