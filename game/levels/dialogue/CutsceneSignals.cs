using Zeza.Engine;

namespace Zeza_Common;

/// <summary>What the clips of a cut-scene call: they start a conversation, or tell the scene that a moment of it has come.</summary>
public sealed class CutsceneSignals : Component
{
    public required ChatBoxDialogue Voice;
    public SceneEvent OnSignal = new();

    public void PlayDialogue(int number) => Voice.PlayDialogue(number);
    public void Signal() => OnSignal.Raise();
}
