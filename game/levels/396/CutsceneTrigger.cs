using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_396;

/// <summary>What the cut-scenes tell the level's script.</summary>
public sealed class CutsceneTrigger : Component
{
    public required LevelManager_396 LevelManager;
    public required Dialoguemanager Dialoguemanager;

    public void PlayDialogue(int val) => Dialoguemanager.PlayDialogue(val);
    public void ShowFirstText() => LevelManager.Do("ShowFirstText");
    public void ShowDisclaimerText() => LevelManager.Do("ShowDisclaimerText");
    public void OnLevelComplete() => LevelManager.Do("OnLevelComplete");
}
