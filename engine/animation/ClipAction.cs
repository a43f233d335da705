namespace Zeza.Engine;

/// <summary>One thing that a clip does with an object, at a moment or over a while.</summary>
public abstract class ClipAction
{
    /// <summary>The object it is done with; none means the animator's own.</summary>
    public SceneObject? Of;

    /// <summary>When it begins, in seconds from the clip's start.</summary>
    public float At;

    /// <summary>How long it takes.</summary>
    public float For;

    public Ease Ease = Ease.InOutSine;

    internal SceneObject Target(Animator animator) => Of.Alive() ?? animator.Object;

    /// <summary>Takes note of how the scene file put its object, before any clip has moved it.</summary>
    internal virtual void Remember(Animator animator) { }

    /// <summary>The clip starts: from here on the action's start values hold.</summary>
    internal virtual void Begin(Animator animator) { }

    /// <summary>Shows the state at a time of the clip.</summary>
    internal virtual void Pose(Animator animator, double time) { }

    /// <summary>Does, once, what belongs to the moment and not to the pose.</summary>
    internal virtual void Happen(Animator animator) { }

    private protected float Share(double time) => For <= 0 ? 1 : Ease.At((float)Math.Clamp((time - At) / For, 0, 1));
}

/// <summary>Moves a value of an object: to a value, or by an amount away from where the scene file put it.</summary>
public abstract class ClipValue<T> : ClipAction where T : struct
{
    public T? From, To, By;

    T start, rest;
    bool known, started;

    private protected abstract T Get(SceneObject thing);
    private protected abstract void Set(SceneObject thing, T value);
    private protected abstract T Add(T a, T b);
    private protected abstract T Mix(T a, T b, float share);

    /// <summary>Where to begin with a value as it is found, on the way from an origin to an end.</summary>
    private protected virtual T Start(T found, T origin, T end) => found;

    internal override void Remember(Animator animator)
    {
        if (known) return;
        rest = Get(Target(animator));
        known = true;
    }

    internal override void Begin(Animator animator)
    {
        started = false;
        Remember(animator);
    }

    internal override void Pose(Animator animator, double time)
    {
        var thing = Target(animator);
        var end = To ?? (By is { } by ? Add(rest, by) : rest);
        if (!started) start = From ?? Start(Get(thing), To is null ? rest : default, end);
        started = true;
        Set(thing, time >= At + For ? end : Mix(start, end, Share(time)));
    }
}

/// <summary>Moves an object below its parent.</summary>
public sealed class ClipMove : ClipValue<Vec>
{
    private protected override Vec Get(SceneObject thing) => thing.At;
    private protected override void Set(SceneObject thing, Vec value) => thing.At = value;
    private protected override Vec Add(Vec a, Vec b) => a + b;
    private protected override Vec Mix(Vec a, Vec b, float share) => Vec.Lerp(a, b, share);
}

/// <summary>Scales an object.</summary>
public sealed class ClipScale : ClipValue<Vec>
{
    private protected override Vec Get(SceneObject thing) => thing.Scale;
    private protected override void Set(SceneObject thing, Vec value) => thing.Scale = value;
    private protected override Vec Add(Vec a, Vec b) => a + b;
    private protected override Vec Mix(Vec a, Vec b, float share) => Vec.Lerp(a, b, share);
}

/// <summary>What clips do with single numbers.</summary>
public abstract class ClipNumber : ClipValue<float>
{
    private protected sealed override float Add(float a, float b) => a + b;
    private protected sealed override float Mix(float a, float b, float share) => a + (b - a) * share;
}

/// <summary>Turns an object; "from 350 to 370" turns across the top.</summary>
public sealed class ClipTurn : ClipNumber
{
    private protected override float Get(SceneObject thing) => thing.Turn;
    private protected override void Set(SceneObject thing, float value) => thing.Turn = value;

    // An object tells -2 degrees as 358. A swing takes the short way; more than half a turn goes on as it was begun.
    private protected override float Start(float found, float origin, float end) => (end - origin) switch
    {
        < -180 => found > origin ? found - 360 : found,
        > 180 => found < origin ? found + 360 : found,
        _ => MathF.Abs(found - end) > 180 ? end + MathF.IEEERemainder(found - end, 360) : found,
    };
}

/// <summary>Turns an object about its upright axis, as a card.</summary>
public sealed class ClipFlip : ClipNumber
{
    private protected override float Get(SceneObject thing) => thing.FlipY;
    private protected override void Set(SceneObject thing, float value) => thing.FlipY = value;
}

/// <summary>Fades an object and all below it.</summary>
public sealed class ClipFade : ClipNumber
{
    private protected override float Get(SceneObject thing) => thing.Alpha;
    private protected override void Set(SceneObject thing, float value) => thing.Alpha = value;
}

/// <summary>Shows or hides an object at a moment.</summary>
public abstract class ClipSwitch(bool shown) : ClipAction
{
    internal override void Pose(Animator animator, double time) => Target(animator).Shown = shown;
}

/// <summary>Shows an object.</summary>
public sealed class ClipShow() : ClipSwitch(true);

/// <summary>Hides an object.</summary>
public sealed class ClipHide() : ClipSwitch(false);

/// <summary>Gives an object's picture another image from a moment on.</summary>
public sealed class ClipSwap : ClipAction
{
    public required Image? Image;

    internal override void Pose(Animator animator, double time)
    {
        if (Target(animator).Get<Picture>() is { } picture) picture.Image = Image;
    }
}

/// <summary>Calls operations of the scene, or plays a sound.</summary>
public sealed class ClipCall : ClipAction
{
    public SceneEvent Do = new();

    internal override void Happen(Animator animator) => Do.Raise();
}
