using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_399;

/// <summary>Starts a conversation from a shot of the cut-scene, and tells the scene when the shot is over.</summary>
public sealed class CutSceneTriger_399 : Component
{
    public required DialogueManager_399 DialogueManager_399;
    public SceneEvent ontrigger = new();

    public void PlayDialogue(int val) => DialogueManager_399.PlayDialogue(val);
    public void OnTrigger() => ontrigger.Raise();
}
