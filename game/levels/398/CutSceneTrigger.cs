/*
 * Passes a cut-scene's calls on by name: ShowFirstText and LevelCompleted must match the steps in
 * LevelManager_398.
 */
namespace Zeza_Common.Zeza_Level_398;

/// <summary>What the level's cut-scenes call.</summary>
public sealed class CutSceneTrigger : CutsceneCalls
{
    public void PlayCutSceneDialogue(int ID) => PlayDialogue(ID);
    public void ShowFirstText() => Do(nameof(ShowFirstText));
    public void OnLevelComplete() => Do("LevelCompleted");
}
