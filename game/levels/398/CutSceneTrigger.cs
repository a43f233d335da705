using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_398;

/// <summary>What the cut-scenes tell the level's script and its chat boxes.</summary>
public sealed class CutSceneTrigger : Component
{
    public required LevelManager_398 LevelManager;
    public required DialogueManager_369 NewDialogueManager;

    public void PlayCutSceneDialogue(int ID) => NewDialogueManager.PlayDialogue(ID);
    public void ShowFirstText() => LevelManager.Do("ShowFirstText");
    public void OnLevelComplete() => LevelManager.Do("LevelCompleted");
}
