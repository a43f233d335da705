namespace Zeza.Engine;

// A run may hold another one: a film of what could happen, of which nothing stays.
public sealed partial class Stage
{
    /// <summary>Begins a run within this one. It finds the same content and the player's files as they are now, but what it writes is known to it alone, and no network reaches it.</summary>
    public Stage BeginInner() => new(Options with { Headless = true, Forgets = true }, this) { Device = { Offline = true }, Scenes = { Source = Scenes.Source } };

    /// <summary>What is seen in place of this run, and heard over its music and ambience. Whoever sets it plays its frames.</summary>
    public Stage? Inner
    {
        get;
        set
        {
            field = value;
            Mixer.Inner = value?.Mixer;
        }
    }

    /// <summary>The run that the player looks at.</summary>
    internal Stage Seen => Inner ?? this;

    /// <summary>Does something as a part of this run.</summary>
    public void Do(Action act)
    {
        using var visit = Enter();
        act();
    }

    Visit Enter()
    {
        var visit = new Visit(Current, mainThread.Enter());
        Current = this;
        return visit;
    }

    readonly record struct Visit(Stage Before, MainThread.Visit Thread) : IDisposable
    {
        public void Dispose()
        {
            Thread.Dispose();
            Current = Before;
        }
    }
}
