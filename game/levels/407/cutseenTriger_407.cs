using Zeza.Engine;
using Zeza_Common.Zeza_Level_407.scene;

namespace Zeza_Common.Zeza_Level_407;

/// <summary>What a cut-scene tells the chat box and the scene.</summary>
public sealed class cutseenTriger_407 : Component
{
    public required DialogueManager_407 dialogueManager;
    public SceneEvent onTrigger = new();

    public void playDialogue(int number) => dialogueManager.PlayDialogue(number);
    public void OnTrigger() => onTrigger.Raise();
}
