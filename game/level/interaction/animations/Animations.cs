using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A thing in the scene that moves step by step.</summary>
public sealed class Animations
{
    public string Name = "";

    [Unique]
    public int UniqueID = -1;

    /// <summary>How many steps have been started.</summary>
    public int CurrentIndex;

    public Animator? Animator;

    /// <summary>Only the step at <see cref="CurrentIndex"/> may come next; otherwise the first one that can.</summary>
    public bool FollowOrder;

    /// <summary>All steps are over.</summary>
    public bool IsDone;

    public List<AnimationType> AnimationTypes = [];

    /// <summary>The controller on the animated object.</summary>
    public AnimationController? AnimationsControllerScript;
}
