using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_411;

/// <summary>What the cut-scenes tell the chat box and the script.</summary>
public sealed class CutSceneControl : Component
{
    public required DialogueManager_369 dialogueManager;
    public required LevelManager_411 levelmanager;

    public void Cutsceneshow(int i) => dialogueManager.PlayDialogue(i);
    public void Startcutscene() => levelmanager.Do("StartcutsceneCompleted");
    public void LevelCompleted() => levelmanager.Do("Level16Completed");
}
