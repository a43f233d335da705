namespace Zeza.Engine;

/// <summary>Tweens, pauses and calls one after the other, or side by side.</summary>
public sealed class Sequence : Tween
{
    sealed record Step(float At, Tween? Tween, Action? Call)
    {
        public bool Called { get; set; }
    }

    readonly List<Step> steps = [];
    float length, last, reached;

    internal Sequence(Entity target) : base(target, 0, () => _ => { }) { }

    private protected override float Length => length;

    /// <summary>Goes on with a tween when all before it is over.</summary>
    public Sequence Next(Tween tween) => Put(length, tween);

    /// <summary>Lets a tween run beside the one added last.</summary>
    public Sequence Beside(Tween tween) => Put(last, tween);

    public Sequence Pause(float seconds)
    {
        last = length;
        length += seconds;
        return this;
    }

    public Sequence Call(Action call)
    {
        steps.Add(new Step(length, null, call));
        return this;
    }

    Sequence Put(float at, Tween tween)
    {
        tween.InSequence = true;
        steps.Add(new Step(at, tween, null));
        last = at;
        length = Math.Max(length, at + tween.Seconds);
        return this;
    }

    private protected override float Shape(float share) => share;

    private protected override Action<float> Begin() => share =>
    {
        float now = share * length;
        if (now < reached)
        {
            // The last steps of a round still end on their end values before the next one begins.
            RunTo(length);
            Restart();
        }
        RunTo(now);
    };

    void RunTo(float now)
    {
        foreach (var step in steps)
        {
            if (step.At > now + Clock.Hair) continue;
            step.Tween?.Advance(now - Math.Max(reached, step.At));
            if (step.Call is null || step.Called) continue;
            step.Called = true;
            Guard.Run(Target, step.Call);
        }
        reached = now;
    }

    void Restart()
    {
        reached = 0;
        foreach (var step in steps)
        {
            step.Called = false;
            step.Tween?.Rewind();
        }
    }
}
