/*
 * Passes calls from the cut-scenes on, as dialogues by their number and as steps by their name.
 */
namespace Zeza_Common.Zeza_Level_412.Cutscene;

/// <summary>What the level's cut-scenes call.</summary>
public sealed class CutsceneTrigger : CutsceneCalls
{
    public void PlayChatBox(int ID) => PlayDialogue(ID);
    public void OnFirstCutsceneComplete() => Do("OnFirstCutSceneComplete");
    public void OnLevelComplete() => Do(nameof(OnLevelComplete));
}
