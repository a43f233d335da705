namespace Zeza.Engine;

// What an Escape was meant for: who presses it late, or twice, means what he saw last, and not to leave.
public sealed partial class PageKeys
{
    /// <summary>For so many seconds Escape still belongs to what has gone by itself, whatever is seen since.</summary>
    public const float Moment = 1;

    // It takes people longer to see that there is nothing left to close: they look away from the screen.
    const float Hindsight = 2;

    // A page that the player sends away may take so long to go.
    const float Leaving = 1.5f;

    // Many press it twice, to be sure. A question that the first one has brought stays.
    const float Twice = 1, AtOnce = 0.8f;

    // So long it takes at least to see what a page is.
    const float Glance = 1.5f;

    static readonly PerRun<double> leftAt = new(() => double.NegativeInfinity);
    static readonly PerRun<(string Scene, double At)> gone = new(() => ("", double.NegativeInfinity)), goneLast = new(() => ("", double.NegativeInfinity));
    static readonly PerRun<double> escapedAt = new(() => double.NegativeInfinity), askedAt = new(() => double.NegativeInfinity);
    static readonly PerRun<bool> isStillSeen = new(() => false);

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

    // The player sees a page until the next picture, which may take long on a slow machine.
    internal static void NoteFrame()
    {
        if (!isStillSeen.Value) return;
        gone.Value = goneLast.Value = gone.Value with { At = Stage.Current.Time.RealNow };
        isStillSeen.Value = false;
    }
}
