using System.Collections;

namespace Zeza.Engine;

/// <summary>A piece of behaviour on a scene object; scripts derive from it and override the callbacks they need.</summary>
public abstract class Component : Entity
{
    SceneObject? owner;
    bool on = true;

    protected Component() => Callbacks = Callbacks.Of(GetType());

    internal Callbacks Callbacks { get; }

    /// <summary>The object this component sits on.</summary>
    public SceneObject Object => owner ?? throw new InvalidOperationException($"{GetType().Name} sits on no object yet");

    public Stage Stage => Object.Stage;

    /// <summary>Whether the component is switched on by itself; off means no frame callbacks, its operations still work.</summary>
    public bool On
    {
        get => on;
        set
        {
            if (on == value) return;
            on = value;
            Lifecycle.Refresh(this);
        }
    }

    /// <summary>Switched on, and its object shown in the scene.</summary>
    public bool Active => Enabled && !Destroyed;

    // Where the component stands in its life; Lifecycle alone writes these.
    internal bool Reached, Created, Enabled, Started;
    internal long Sequence;

    internal virtual void SitOn(SceneObject owner, long sequence) => (this.owner, Sequence) = (owner, sequence);
    internal void MarkDestroyed() => Destroyed = true;

    /// <summary>Once, before any callback and also on a hidden object, when everything that its file describes is there.</summary>
    internal virtual void Assemble() { }

    /// <summary>Once, before anything else, when the object is first shown.</summary>
    protected virtual void OnCreated() { }

    /// <summary>Each time the component begins to be active.</summary>
    protected virtual void OnEnabled() { }

    /// <summary>Once, before the first frame.</summary>
    protected virtual void OnStarted() { }

    protected virtual void OnFrame() { }

    /// <summary>After all frame callbacks, animations and tweens of the frame.</summary>
    protected virtual void OnLateFrame() { }

    /// <summary>Once for each step of the physics.</summary>
    protected virtual void OnFixedStep() { }

    protected virtual void OnDisabled() { }
    protected virtual void OnDestroyed() { }

    /// <summary>The window gained (true) or lost the player's attention.</summary>
    protected virtual void OnFocus(bool focused) { }

    /// <summary>The player closes the game.</summary>
    protected virtual void OnQuit() { }

    internal void CallCreated() => OnCreated();
    internal void CallEnabled() => OnEnabled();
    internal void CallStarted() => OnStarted();
    internal void CallFrame() => OnFrame();
    internal void CallLateFrame() => OnLateFrame();
    internal void CallFixedStep() => OnFixedStep();
    internal void CallDisabled() => OnDisabled();
    internal void CallDestroyed() => OnDestroyed();
    internal void CallFocus(bool focused) => OnFocus(focused);
    internal void CallQuit() => OnQuit();

    /// <summary>Further operations that a scene file may bind by name, besides the public methods.</summary>
    public virtual IReadOnlyDictionary<string, Action>? NamedOperations => null;

    /// <summary>Lets the scene check ask for more than types: yields one sentence for each fault in this component's data.</summary>
    public virtual IEnumerable<string> Check() => [];

    /// <summary>Runs a routine at once up to its first wait; it ends for good when this component's object is hidden or destroyed.</summary>
    public Routine StartRoutine(IEnumerator steps) => Stage.Routines.Start(this, steps);

    /// <summary>Ends the routines that this component started.</summary>
    public void StopRoutines() => Stage.Routines.StopAll(this);

    /// <summary>Calls once after some seconds of stage time, also when the object is hidden meanwhile; 0 means the next frame.</summary>
    public void After(float seconds, Action call) => Stage.Calls.Add(this, call, seconds, 0);

    /// <summary>Calls again and again.</summary>
    public void Every(float firstAfter, float interval, Action call) => Stage.Calls.Add(this, call, firstAfter, interval);

    /// <summary>Drops the pending timed calls of this component: all, or those of one operation.</summary>
    public void CancelCalls(Action? call = null) => Stage.Calls.Cancel(this, call);

    public bool IsCallPending(Action call) => Stage.Calls.IsPending(this, call);

    public T? Get<T>() where T : class => Object.Get<T>();

    /// <summary>Removes this component alone from its object.</summary>
    public void Remove() => Lifecycle.Remove(this);

    public override string ToString() => owner is null ? GetType().Name : $"{owner.Path}.{GetType().Name}";
}
