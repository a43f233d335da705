using Zeza.Engine;
using Zeza_Common.Zeza_Level_403.ChatBox;

namespace Zeza_Common.Zeza_Level_402;

/// <summary>What a cut-scene tells the chat box and the scene.</summary>
public sealed class Cutscenetrigger_402 : Component
{
    public required DialogueManagerrr_402 dialogueManagerrr;
    public SceneEvent ontrigger = new();

    public void PlayDialogue(int id) => dialogueManagerrr.PlayDialogue(id);
    public void OnTriggerEvent() => ontrigger.Raise();
}
