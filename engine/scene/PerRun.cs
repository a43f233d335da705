using System.Collections.Concurrent;

namespace Zeza.Engine;

/// <summary>A changing static value that begins anew with each run of the game, also when one process runs several.</summary>
public sealed class PerRun<T>(Func<T> first)
{
    /// <summary>The value of one run.</summary>
    sealed class Place(RunValues run)
    {
        public readonly RunValues Run = run;
        public T Value = default!;
        public bool IsSet;
    }

    Place? last;

    public T Value
    {
        get
        {
            var now = Now;
            if (!now.IsSet) (now.Value, now.IsSet) = (first(), true);
            return now.Value;
        }
        set
        {
            var now = Now;
            (now.Value, now.IsSet) = (value, true);
        }
    }

    // The run changes seldom.
    Place Now => last is { } known && known.Run == RunValues.Current ? known : last = RunValues.Current.Of(this, static run => new Place(run));
}

/// <summary>The static values of one run.</summary>
internal sealed class RunValues
{
    static readonly RunValues beforeTheFirst = new();

    readonly ConcurrentDictionary<object, object> places = new();

    public static RunValues Current => Stage.Current?.Values ?? beforeTheFirst;

    /// <summary>Whoever still asks must not hold on to all that the run had.</summary>
    public void Forget() => places.Clear();

    public TPlace Of<TPlace>(object value, Func<RunValues, TPlace> make) where TPlace : class =>
        (TPlace)places.GetOrAdd(value, static (_, given) => given.make(given.run), (run: this, make));
}
