using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_406;

/// <summary>What a shot of the cut-scenes tells the chat box and the scene.</summary>
public sealed class CutSceneTriger_406 : Component
{
    public required DialogueManager_406 DialogueManager_406;
    public SceneEvent ontrigger = new();

    public void PlayDialogue(int n) => DialogueManager_406.PlayDialogue(n);
    public void OnTrigger() => ontrigger.Raise();
}
