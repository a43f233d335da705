using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_405;

/// <summary>What a cut-scene tells the chat box and the scene.</summary>
public sealed class Cutscenetrigger_405 : Component
{
    public required DialogueManagerrrr_405 dialogueManagerrrr_405;
    public SceneEvent ontrigger = new();

    public void PlayDialogue(int n) => dialogueManagerrrr_405.PlayDialogue(n);
    public void OnTriggerEvent() => ontrigger.Raise();
}
