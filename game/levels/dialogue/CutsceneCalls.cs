using Zeza.Engine;

namespace Zeza_Common;

/// <summary>What the clips of cut-scenes call, in each level by its own names: it begins talks, and tells the scene and the level's script how far the story has come.</summary>
public abstract class CutsceneCalls : Component
{
    public ChatBoxDialogue? dialogueManager;
    public LevelScript? LevelManager;

    /// <summary>Something has happened in the cut-scene that the scene answers.</summary>
    public SceneEvent onTrigger = new();

    /// <summary>The cut-scene is over.</summary>
    public SceneEvent onCutsceneEnd = new();

    public virtual void PlayDialogue(int conversation) => dialogueManager!.PlayDialogue(conversation);
    public void OnTrigger() => onTrigger.Raise();
    public void OnCutsceneFinish() => onCutsceneEnd.Raise();

    /// <summary>Does a step of the level's script.</summary>
    private protected void Do(string step) => LevelManager!.Do(step);
}
