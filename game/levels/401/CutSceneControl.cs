using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_401;

/// <summary>Hands the moments of the cut-scenes on to the dialogue and to the script.</summary>
public sealed class CutSceneControl : Component
{
    public required DialogueManager_369 dialogueManager;
    public required LevelManager_401 levelmanager;

    public void Textshow(int i) => dialogueManager.PlayDialogue(i);
    public void MiddleCutsceneEnd1() => levelmanager.Do("MiddleCutsceneEnd");
    public void LevelCompleted() => levelmanager.Do("Level6completed");
}
