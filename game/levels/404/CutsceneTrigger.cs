using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_404;

/// <summary>Starts a conversation from a cut-scene, and tells the scene when the cut-scene is over.</summary>
public sealed class CutsceneTrigger : Component
{
    public required DialogueManager_404 dialogueManager;
    public SceneEvent onTrigger = new();

    public void playDialogue(int value) => dialogueManager.PlayDialogue(value);
    public void OnTrigger() => onTrigger.Raise();
}
