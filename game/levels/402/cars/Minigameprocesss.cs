using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Holds the animator of a mini game.</summary>
public sealed class Minigameprocesss : Component
{
    public Animator? animator;
}
