using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_412.Cutscene;

/// <summary>What the cut-scenes tell the chat box and the level's script.</summary>
public sealed class CutsceneTrigger : Component
{
    public required ChatBox.DialogueManager_369 ChatBox;
    public required LevelManager_412 LevelManager;

    public void PlayChatBox(int ID) => ChatBox.PlayDialogue(ID);
    public void OnFirstCutsceneComplete() => LevelManager.Do("OnFirstCutSceneComplete");
    public void OnLevelComplete() => LevelManager.Do("OnLevelComplete");
}
