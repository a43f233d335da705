using Zeza.Engine;
using Zeza_Common.Zeza_Level_408.ChatBox;

namespace Zeza_Common.Zeza_Level_408;

/// <summary>What a cut-scene tells the chat box and the scene.</summary>
public sealed class CutsceneTrigger_408 : Component
{
    public required DialogueManager_408 chatBoxManager;
    public SceneEvent onEvent = new(), extraEvent = new();

    public void PLayChatBox(int id) => chatBoxManager.PlayDialogue(id);
    public void OnEventUse() => onEvent.Raise();
    public void UseExtraEvent() => extraEvent.Raise();
}
