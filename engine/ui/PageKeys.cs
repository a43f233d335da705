namespace Zeza.Engine;

/// <summary>Makes its object a page for the keyboard: Escape and Enter go to the topmost page that is shown, and to nobody else.</summary>
/// <remarks>A page that names nothing for a key swallows it: so it can't be left by that key.</remarks>
public sealed partial class PageKeys : Component
{
    double usedAt = double.NegativeInfinity, seenSince;

    /// <summary>The buttons that the keys press, if they can be used.</summary>
    public Button? Escape, Enter;

    /// <summary>For pages without such a button.</summary>
    public SceneEvent OnEscape = new(), OnEnter = new();

    /// <summary>Off, it swallows the keys and does nothing, as a page on its way out does.</summary>
    public bool Hears { get; set; } = true;

    /// <summary>Nobody has asked for the page: who presses Escape as it appears, or in a row with others, means what was there before, and it stays.</summary>
    public bool ComesUnasked { get; set; }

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

    protected override void OnStarted() => Escape.Alive()?.OnClick.Add(NoteLeft);

    protected override void OnEnabled() => seenSince = Stage.Time.RealNow;

    protected override void OnDisabled()
    {
        if (Stage.Time.RealNow - leftAt.Value <= Moment || Stage.Time.RealNow - usedAt <= Leaving) return;
        gone.Value = goneLast.Value = (Object.Scene.Name, Stage.Time.RealNow);
        isStillSeen.Value = true;
    }

    void NoteLeft() => leftAt.Value = usedAt = Stage.Time.RealNow;

    /// <summary>The player has used one of its keys, which may be what closes it.</summary>
    internal void NoteUsed() => usedAt = Stage.Time.RealNow;

    internal void Take(Key key)
    {
        if (!Hears || key == Key.Back && Stage.Time.RealNow - askedAt.Value < AtOnce) return;
        if (key == Key.Back)
        {
            bool isMeant = !IsTooEarly;
            NoteEscape();
            if (!isMeant) return;
            NoteLeft();
        }
        var (button, pressed) = key == Key.Back ? (Escape, OnEscape) : (Enter, OnEnter);
        if (button.Alive() is { } found && !IsCovered(found.Object)) found.Click();
        pressed.Raise();
    }

    bool IsTooEarly => ComesUnasked && (HasJustEscaped || Stage.Time.RealNow - seenSince < Glance);

    // What keeps the pointer off the whole screen keeps the keys off too.
    bool IsCovered(SceneObject thing)
    {
        var seen = Stage.Sight.Look();
        for (int i = seen.Length - 1; i >= 0 && seen[i].Object != thing; i--)
            if (seen[i].Object is var over && over.Size == Vec.Zero && over.Get<Blocker>() is { Active: true }) return true;
        return false;
    }
}
