namespace Zeza_Common.Zeza_Level_405;

/// <summary>What the level's cut-scenes call.</summary>
public sealed class Cutscenetrigger_405 : CutsceneCalls
{
    public void OnTriggerEvent() => OnTrigger();
}
