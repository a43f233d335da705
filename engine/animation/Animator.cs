namespace Zeza.Engine;

/// <summary>Plays the clips of an object, one at a time; each clip is a state that triggers lead to.</summary>
/// <remarks>It begins with its first clip whenever it is shown, before any script hears of it, so that scripts can put other poses on top.</remarks>
[Order(int.MinValue)]
public sealed class Animator : Component
{
    /// <summary>The clip it begins with; none means the first of the list.</summary>
    public string First = "";

    public List<AnimationClip> Clips = [];

    /// <summary>Goes on while stage time stands still, as pages do.</summary>
    public bool RealTime;

    double time;
    string? waiting;

    /// <summary>How fast clips play: 0 stands still.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>The clip being played, or the one that has ended last.</summary>
    public AnimationClip? State { get; private set; }

    /// <summary>How far the present clip is: 1 is its end.</summary>
    public float Progress => State is { Seconds: > 0 and var length } ? (float)(time / length) : 1;

    public AnimationClip? Clip(string name) => Clips.Find(c => c.Name == name);

    /// <summary>Starts the clip that a trigger leads to from the present one; set while hidden, it acts when the object is shown.</summary>
    public void Trigger(string name)
    {
        if (!Enabled)
        {
            waiting = name;
            return;
        }
        var next = Clips.Find(c => c.TriggerName == name && (c.From.Count == 0 || State is not null && c.From.Contains(State.Name)));
        if (next is not null) Enter(next, 0);
        else if (!Clips.Exists(c => c.TriggerName == name)) Log.Warn($"{this}: no clip has the trigger '{name}'");
    }

    /// <summary>Jumps to a clip and shows its pose at once: 0 is its start, 1 its end.</summary>
    public void Play(string clip, float progress = 0)
    {
        if (Clip(clip) is { } found) Enter(found, progress);
        else Log.Warn($"{this}: there is no clip '{clip}'");
    }

    void Enter(AnimationClip clip, float progress)
    {
        State = clip;
        time = progress * clip.Seconds;
        clip.Begin(this, time);
    }

    protected override void OnCreated()
    {
        foreach (var clip in Clips)
            foreach (var action in clip.Actions) action.Remember(this);
    }

    protected override void OnEnabled()
    {
        Stage.Animators.Add(this);
        var first = First == "" ? Clips.FirstOrDefault() : Clip(First);
        if (first is not null) Enter(first, 0);
        if (waiting is not { } trigger) return;
        waiting = null;
        Trigger(trigger);
    }

    protected override void OnDisabled() => Stage.Animators.Remove(this);

    internal void Advance()
    {
        if (State is not { } clip || !Enabled) return;
        double step = (RealTime ? Stage.Time.RealDelta : Stage.Time.Delta) * Speed;
        if (step == 0 || !clip.Loop && time >= clip.Seconds && clip.Next == "") return;
        time += step;
        clip.Advance(this, time);
        if (State != clip || time < clip.Seconds) return;
        if (clip.Next != "") Play(clip.Next);
        else if (clip.Loop && clip.Seconds > 0)
        {
            time %= clip.Seconds;
            // Each round begins at its very start, where calls and sounds may wait.
            clip.Begin(this, 0);
            clip.Advance(this, time);
        }
        else time = clip.Seconds;
    }

    public override IEnumerable<string> Check()
    {
        var names = Clips.Select(c => c.Name).ToHashSet();
        if (names.Count < Clips.Count) yield return "two clips have the same name";
        if (First != "" && !names.Contains(First)) yield return $"there is no clip '{First}' to begin with";
        foreach (var clip in Clips)
            foreach (string other in clip.From.Append(clip.Next))
                if (other != "" && !names.Contains(other)) yield return $"clip '{clip.Name}' names a clip '{other}' that there is not";
    }
}
