namespace Zeza.Engine;

/// <summary>Makes its object a page for the keyboard: Escape and Enter go to the topmost page that is shown, and to nobody else.</summary>
/// <remarks>A page that names nothing for a key swallows it: so it can't be left by that key.</remarks>
public sealed class PageKeys : Component
{
    /// <summary>For so many seconds Escape still belongs to what has gone by itself.</summary>
    public const float Moment = 1;

    static readonly PerRun<double> leftAt = new(() => double.NegativeInfinity);
    static readonly PerRun<(string Scene, double At)> gone = new(() => ("", double.NegativeInfinity));
    static readonly PerRun<bool> isStillSeen = new(() => false);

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
    public static bool HasJustGone =>
        Stage.Current.Time.RealNow - gone.Value.At < Moment && Stage.Current.Scenes.Main?.Name == gone.Value.Scene;

    protected override void OnStarted() => Escape.Alive()?.OnClick.Add(NoteLeft);

    protected override void OnDisabled()
    {
        if (Stage.Time.RealNow - leftAt.Value <= Moment) return;
        gone.Value = (Object.Scene.Name, Stage.Time.RealNow);
        isStillSeen.Value = true;
    }

    // The player sees a page until the next picture, which may take long on a slow machine.
    internal static void NoteFrame()
    {
        if (!isStillSeen.Value) return;
        gone.Value = gone.Value with { At = Stage.Current.Time.RealNow };
        isStillSeen.Value = false;
    }

    void NoteLeft() => leftAt.Value = Stage.Time.RealNow;

    internal void Take(Key key)
    {
        if (!Hears) return;
        if (key == Key.Back) NoteLeft();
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
