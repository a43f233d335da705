namespace Zeza_Common.Zeza_Level_402;

/// <summary>What the level's cut-scenes call.</summary>
public sealed class Cutscenetrigger_402 : CutsceneCalls
{
    public void OnTriggerEvent() => OnTrigger();
}
