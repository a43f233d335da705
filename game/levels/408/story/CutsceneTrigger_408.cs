using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_408;

/// <summary>What the level's cut-scenes call.</summary>
public sealed class CutsceneTrigger_408 : CutsceneCalls
{
    /// <summary>The same as <see cref="CutsceneCalls.onTrigger"/>, for something else.</summary>
    public SceneEvent extraEvent = new();

    public void PLayChatBox(int id) => PlayDialogue(id);
    public void OnEventUse() => OnTrigger();
    public void UseExtraEvent() => extraEvent.Raise();
}
