/*
 * Passes cut-scene calls on: a number to PlayDialogue, or the name of a Story step in
 * LevelManager_401 to Do.
 */
namespace Zeza_Common.Zeza_Level_401;

/// <summary>What the level's cut-scenes call.</summary>
public sealed class CutSceneControl : CutsceneCalls
{
    public void Textshow(int i) => PlayDialogue(i);
    public void MiddleCutsceneEnd1() => Do("MiddleCutsceneEnd");
    public void LevelCompleted() => Do("Level6completed");
}
