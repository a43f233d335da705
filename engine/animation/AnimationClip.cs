namespace Zeza.Engine;

/// <summary>What moves and happens when, in one state of an <see cref="Animator"/>.</summary>
public sealed class AnimationClip
{
    public string Name = "";

    /// <summary>Which trigger leads here; the clip's own name if none is given.</summary>
    public string Trigger = "";

    /// <summary>The clips from which the trigger acts; none means any.</summary>
    public List<string> From = [];

    /// <summary>The clip that follows by itself.</summary>
    public string Next = "";

    /// <summary>Begins again at its end.</summary>
    public bool Loop;

    /// <summary>How long it lasts; as long as its longest action if nothing is given.</summary>
    public float Length;

    public List<ClipAction> Actions = [];

    public float Seconds
    {
        get
        {
            if (Length > 0) return Length;
            float longest = 0;
            foreach (var action in Actions) longest = MathF.Max(longest, action.At + action.For);
            return longest;
        }
    }

    public string TriggerName => Trigger == "" ? Name : Trigger;

    double reached;
    ClipAction[]? ordered;

    /// <summary>Starts at a time: the pose of that moment is there at once, without the sounds and calls before it.</summary>
    internal void Begin(Animator animator, double time)
    {
        reached = time <= 0 ? -1 : time;
        foreach (var action in InOrder()) action.Begin(animator);
        foreach (var action in InOrder())
            if (action.At <= time && (action is not ClipSwitch || !IsSwitchedAgain(action, animator, time))) action.Pose(animator, time);
    }

    // What is shown and hidden again before the moment must not be seen by scripts in between.
    bool IsSwitchedAgain(ClipAction action, Animator animator, double time) =>
        InOrder().SkipWhile(a => a != action).Skip(1)
            .Any(a => a is ClipSwitch && a.At <= time && a.Target(animator) == action.Target(animator));

    internal void Advance(Animator animator, double time)
    {
        double before = reached;
        reached = time;
        foreach (var action in InOrder())
        {
            if (action.At > time) return;
            if (action.At + action.For <= before) continue;
            action.Pose(animator, time);
            if (action.At > before) action.Happen(animator);
            // A call may have led to another clip; the rest of this one is off then.
            if (animator.State != this) return;
        }
    }

    ClipAction[] InOrder() => ordered ??= [.. Actions.OrderBy(a => a.At)];
}
