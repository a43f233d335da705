namespace Zeza_Common.Zeza_Level_410;

/// <summary>What the level's cut-scenes call.</summary>
public sealed class Cutscenetrigger_410 : CutsceneCalls
{
    public void OnTriggerEvent() => OnTrigger();
}
