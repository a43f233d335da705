namespace Zeza.Engine;

/// <summary>What a routine can wait for; each wait takes a frame at least. Yielding null waits for the next frame.</summary>
public abstract class Wait
{
    /// <summary>Called once when the wait begins.</summary>
    protected internal virtual void Begin(Stage stage) { }

    /// <summary>Asked once a frame, from the next frame on.</summary>
    protected internal abstract bool IsOver(Stage stage);

    /// <summary>The routine that waited was ended before the wait was over.</summary>
    protected internal virtual void Abandon() { }

    public static Wait? Frame => null;

    /// <summary>The rest of this frame: goes on after everything has been drawn.</summary>
    public static Wait EndOfFrame { get; } = new EndOfFrameWait();

    public static Wait Seconds(float seconds) => new SecondsWait(seconds, real: false);
    public static Wait RealSeconds(float seconds) => new SecondsWait(seconds, real: true);
    public static Wait Until(Func<bool> over) => new ConditionWait(over);
    public static Wait For(Task task) => new ConditionWait(() => task.IsCompleted);
    public static Wait For(Routine routine) => new ConditionWait(() => routine.Done);
    public static Wait For(Tween tween) => new ConditionWait(() => tween.Done);
    public static Wait For(SceneLoad load) => new ConditionWait(() => load.Done);

    internal sealed class EndOfFrameWait : Wait
    {
        protected internal override bool IsOver(Stage stage) => true;
    }

    sealed class SecondsWait(float seconds, bool real) : Wait
    {
        double until;

        protected internal override void Begin(Stage stage) => until = Now(stage) + seconds;

        protected internal override bool IsOver(Stage stage) => Now(stage) >= until - Clock.Hair;

        double Now(Stage stage) => real ? stage.Time.RealNow : stage.Time.Now;
    }

    sealed class ConditionWait(Func<bool> over) : Wait
    {
        protected internal override bool IsOver(Stage stage) => over();
    }
}
