using Zeza.Engine;

namespace Zeza_Common;

/// <summary>What is said in a conversation, and what it does to the scene.</summary>
public abstract class Conversation
{
    public string name = ""; // for the level's author

    /// <summary>The keys of the lines, in order.</summary>
    public List<string> texts = [];

    /// <summary>The voice of each line; the line stays for as long as it lasts.</summary>
    public List<Clip> dilogueAudios = [];

    /// <summary>Whether the conversation belongs to a cut-scene.</summary>
    public bool canUseAnimator;
    public Animator? cutsceneAnimator;

    /// <summary>Appears when the conversation begins.</summary>
    public SceneObject? cutsceneObject;

    public SceneEvent onTextStart = new();

    /// <summary>Raised at the end, also when the player skips the rest.</summary>
    public SceneEvent onTextCompleted = new();
}
