/*
 * Passes a cut-scene's calls on, as a line number to PlayDialogue or as a fixed step name to Do.
 */
namespace Zeza_Common.Zeza_Level_411;

/// <summary>What the level's cut-scenes call.</summary>
public sealed class CutSceneControl : CutsceneCalls
{
    public void Cutsceneshow(int i) => PlayDialogue(i);
    public void Startcutscene() => Do("StartcutsceneCompleted");
    public void LevelCompleted() => Do("Level16Completed");
}
