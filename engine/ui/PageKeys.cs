namespace Zeza.Engine;

/// <summary>Makes its object a page for the keyboard: Escape and Enter go to the topmost page that is shown, and to nobody else.</summary>
/// <remarks>A page that names nothing for a key swallows it: so it can't be left by that key.</remarks>
public sealed class PageKeys : Component
{
    /// <summary>For so many seconds Escape still belongs to what has gone by itself, whatever is seen since.</summary>
    public const float Moment = 1;

    // It takes people longer to see that there is nothing left to close: they look away from the screen.
    const float Hindsight = 8;

    // A page that the player sends away may take so long to go.
    const float Leaving = 1.5f;

    // Many press it twice, to be sure. A question that the first one has brought stays.
    const float Twice = 2, AtOnce = 0.8f;

    static readonly PerRun<double> leftAt = new(() => double.NegativeInfinity);
    static readonly PerRun<(string Scene, double At)> gone = new(() => ("", double.NegativeInfinity)), goneLast = new(() => ("", double.NegativeInfinity));
    static readonly PerRun<double> escapedAt = new(() => double.NegativeInfinity), askedAt = new(() => double.NegativeInfinity);
    static readonly PerRun<bool> isStillSeen = new(() => false);

    double usedAt = double.NegativeInfinity;

    /// <summary>The buttons that the keys press, if they can be used.</summary>
    public Button? Escape, Enter;

    /// <summary>For pages without such a button.</summary>
    public SceneEvent OnEscape = new(), OnEnter = new();

    /// <summary>Off, it swallows the keys and does nothing, as a page on its way out does.</summary>
    public bool Hears { get; set; } = true;

    /// <summary>The page that lies over all others; none while no page is shown.</summary>
    public static PageKeys? Topmost
    {
        get
        {
            var seen = Stage.Current.Sight.Look();
            for (int i = seen.Length - 1; i >= 0; i--)
                if (seen[i].Object.Get<PageKeys>() is { Active: true } page) return page;
            return null;
        }
    }

    /// <summary>Whether a page of the open scene has gone a moment ago although the player hadn't closed it.</summary>
    public static bool HasJustGone => IsSince(gone.Value, Moment);

    /// <summary>Whether something of the open scene has gone by itself so lately that who presses Escape may not have seen it: he doesn't mean to leave (<see cref="TakeEscape"/>).</summary>
    public static bool HasGoneLately => IsSince(goneLast.Value, Hindsight);

    static bool IsSince((string Scene, double At) gone, float seconds) =>
        Stage.Current.Time.RealNow - gone.At < seconds && Stage.Current.Scenes.Main?.Name == gone.Scene;

    /// <summary>Whether an Escape has just done something: another one may be meant for the same.</summary>
    public static bool HasJustEscaped => Stage.Current.Time.RealNow - escapedAt.Value < Twice;

    /// <summary>An Escape has done something.</summary>
    public static void NoteEscape() => escapedAt.Value = Stage.Current.Time.RealNow;

    /// <summary>An Escape brings a question.</summary>
    public static void NoteAsked() => askedAt.Value = Stage.Current.Time.RealNow;

    /// <summary>Gives an Escape to what has gone lately, and tells whether there was anything. The next one is meant, until something else goes.</summary>
    public static bool TakeEscape()
    {
        if (!HasGoneLately) return false;
        gone.Value = goneLast.Value = ("", double.NegativeInfinity);
        isStillSeen.Value = false;
        return true;
    }

    /// <summary>Something that is no page, as a text, has gone by itself, or the player has just changed something that he may want back.</summary>
    public static void NoteGone(SceneObject thing) => goneLast.Value = (thing.Scene.Name, thing.Stage.Time.RealNow);

    protected override void OnStarted() => Escape.Alive()?.OnClick.Add(NoteLeft);

    protected override void OnDisabled()
    {
        if (Stage.Time.RealNow - leftAt.Value <= Moment || Stage.Time.RealNow - usedAt <= Leaving) return;
        gone.Value = goneLast.Value = (Object.Scene.Name, Stage.Time.RealNow);
        isStillSeen.Value = true;
    }

    // The player sees a page until the next picture, which may take long on a slow machine.
    internal static void NoteFrame()
    {
        if (!isStillSeen.Value) return;
        gone.Value = goneLast.Value = gone.Value with { At = Stage.Current.Time.RealNow };
        isStillSeen.Value = false;
    }

    void NoteLeft() => leftAt.Value = usedAt = Stage.Time.RealNow;

    /// <summary>The player has used one of its keys, which may be what closes it.</summary>
    internal void NoteUsed() => usedAt = Stage.Time.RealNow;

    internal void Take(Key key)
    {
        if (!Hears || key == Key.Back && Stage.Time.RealNow - askedAt.Value < AtOnce) return;
        if (key == Key.Back)
        {
            NoteLeft();
            NoteEscape();
        }
        var (button, pressed) = key == Key.Back ? (Escape, OnEscape) : (Enter, OnEnter);
        if (button.Alive() is { } found && !IsCovered(found.Object)) found.Click();
        pressed.Raise();
    }

    // What keeps the pointer off the whole screen keeps the keys off too.
    bool IsCovered(SceneObject thing)
    {
        var seen = Stage.Sight.Look();
        for (int i = seen.Length - 1; i >= 0 && seen[i].Object != thing; i--)
            if (seen[i].Object is var over && over.Size == Vec.Zero && over.Get<Blocker>() is { Active: true }) return true;
        return false;
    }
}
