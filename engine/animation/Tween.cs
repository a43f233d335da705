namespace Zeza.Engine;

/// <summary>A value on its way from where it is to where it should be. It goes on while its target is hidden, and is dropped when the target is destroyed.</summary>
public class Tween
{
    readonly Func<Action<float>> begin;
    readonly float seconds;
    Action<float>? apply;
    Action? then;
    Ease ease = Ease.OutQuad;
    float delay, time;
    int rounds = 1;
    bool pingPong;

    internal Tween(Entity target, float seconds, Func<Action<float>> begin) => (Target, this.seconds, this.begin) = (target, seconds, begin);

    /// <summary>What is moved; several tweens may share one.</summary>
    public Entity Target { get; }

    /// <summary>Over: at its end, or killed.</summary>
    public bool Done { get; private set; }

    internal bool Real { get; private set; }

    /// <summary>Its sequence moves it, nobody else.</summary>
    internal bool InSequence { get; set; }

    /// <summary>From the start to the last end value, in seconds; endless when it repeats for ever.</summary>
    public float Seconds => rounds < 0 ? float.PositiveInfinity : delay + Length * rounds;

    private protected virtual float Length => seconds;

    public Tween With(Ease curve)
    {
        ease = curve;
        return this;
    }

    /// <summary>Waits before it begins; the value it starts from is read then.</summary>
    public Tween Delay(float seconds)
    {
        delay = seconds;
        return this;
    }

    /// <summary>Repeats so many times, -1 for ever: each time from the start, or back and forth.</summary>
    public Tween Repeat(int times = -1, bool pingPong = false)
    {
        (rounds, this.pingPong) = (times, pingPong);
        return this;
    }

    /// <summary>Goes on in real time, also while stage time stands still.</summary>
    public Tween InRealTime()
    {
        Real = true;
        return this;
    }

    /// <summary>Calls back when the end value has been set; not when it is killed.</summary>
    public Tween Then(Action call)
    {
        then += call;
        return this;
    }

    /// <summary>Ends it where it is; nothing is called.</summary>
    public void Kill() => Done = true;

    /// <summary>Jumps to the end value and calls back; what repeats for ever just ends.</summary>
    public void Finish()
    {
        if (Done) return;
        if (rounds < 0) Kill();
        else Advance(Seconds - time + 1);
    }

    internal void Rewind() => (time, Done) = (0, false);

    internal void Advance(float delta)
    {
        if (Done || Target.Destroyed)
        {
            Done = true;
            return;
        }
        time += delta;
        float running = time - delay + Clock.Hair;
        if (running < 0) return;
        apply ??= Begin();
        float length = Length;
        int round = length <= 0 ? int.MaxValue : (int)MathF.Min(running / length, int.MaxValue / 2);
        if (rounds >= 0 && round >= rounds)
        {
            apply(pingPong && rounds % 2 == 0 ? 0 : 1);
            Done = true;
            Guard.RunAll(Target, then);
            return;
        }
        float share = Math.Clamp(running / length - round, 0, 1);
        if (pingPong && round % 2 == 1) share = 1 - share;
        apply(Shape(share));
    }

    private protected virtual Action<float> Begin() => begin();
    private protected virtual float Shape(float share) => ease.At(share);
}
