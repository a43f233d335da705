using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_410;

/// <summary>What a cut-scene tells the chat box and the scene.</summary>
public sealed class Cutscenetrigger_410 : Component
{
    public required DialogueManagerrr_410 dialogueManagerrrr_410;
    public SceneEvent ontrigger = new();

    public void PlayDialogue(int id) => dialogueManagerrrr_410.PlayDialogue(id);
    public void OnTriggerEvent() => ontrigger.Raise();
}
