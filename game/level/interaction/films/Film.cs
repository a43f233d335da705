using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Shows how a puzzle of the level is won: a hand plays its solution, until the player taps.</summary>
/// <remarks>
/// The film is a run within the run (<see cref="Stage.BeginInner"/>) that begins where the level is now. The level itself waits behind it as the player has left it:
/// nothing of the film is saved, counted or paid, and no end is told.
/// </remarks>
public sealed class Film : LevelPart, IClickable
{
    const float Glimpse = 0.5f;

    Stage? film;
    IEnumerator<int>? frames;
    double? seenSince;

    /// <summary>Why it has broken off, if it has: the level's solution doesn't win.</summary>
    public string? Fault { get; private set; }

    /// <summary>Begins the film of a puzzle that the player has open.</summary>
    public static void Show(PuzzleManager host, Solution solution) =>
        host.Stage.Content.Template("Level/Film").Copy(host.Object.Scene).Get<Film>()!.Begin(host, solution);

    void Begin(PuzzleManager host, Solution solution)
    {
        film = Stage.BeginInner();
        Stage.Time.Held = true;
        LocalizationManager.HandTo(film);
        SaveManager.HandTo(film, BaseLevelManager.GetFolderName(), BaseLevelManager.CurrentLevelName);
        frames = new FilmPlay(film, solution).From(host).GetEnumerator();
    }

    protected override void OnFrame()
    {
        bool goesOn = false;
        film!.Do(() => goesOn = GoesOn());
        if (!goesOn)
        {
            End();
            return;
        }
        for (int left = frames!.Current; left > 0; left--) film.Frame();
        if (frames.Current != 1) return;
        Stage.Inner = film;
        seenSince ??= Stage.Time.RealNow;
    }

    bool GoesOn()
    {
        try
        {
            return frames!.MoveNext();
        }
        catch (StepException e)
        {
            Fault = e.Message;
            Log.Warn($"A film of {Object.Scene.Name} breaks off: {Fault}");
            return false;
        }
    }

    // It takes a while to be ready: what is tapped until then, or comes late because of it, isn't meant to end what was paid for.
    void IClickable.OnClick(PointerEvent e)
    {
        if (Stage.Time.RealNow > seenSince + Glimpse) End();
    }

    // Who looks elsewhere sees the page that tells him so.
    protected override void OnFocus(bool focused)
    {
        if (!focused) End();
    }

    public void End() => Object.Destroy();

    protected override void OnDestroyed()
    {
        Stage.Inner = null;
        Stage.Time.Held = false;
        film?.Dispose();
    }
}
