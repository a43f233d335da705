namespace Zeza_Common.Zeza_Level_409.cutscenetext;

/// <summary>What the level's cut-scenes call.</summary>
public sealed class cutscenetext_409 : CutsceneCalls
{
    public void OnTriggerEvent() => OnTrigger();
}
