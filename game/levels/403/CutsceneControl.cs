/*
 * Gives each conversation from 0 to 7 a method without parameters, which hands its fixed number to
 * Say and so to PlayDialogue. Clips know these methods by name, so a renamed one is no longer
 * found.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_403;

/// <summary>Lets clips start the level's conversations by name.</summary>
public sealed class CutsceneControl : Component
{
    public required DialogueManager_403 dialoguemanager;

    public void CarTextcall() => Say(0);
    public void HumanFearText() => Say(1);
    public void HumanCalText1() => Say(2);
    public void HumanCallText2() => Say(3);
    public void HumanCallText3() => Say(4);
    public void HumanCallText4() => Say(5);
    public void AnalyseText() => Say(6);
    public void ClothRemoveText() => Say(7);

    void Say(int conversation) => dialoguemanager.PlayDialogue(conversation);
}
