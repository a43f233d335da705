using System.Collections.Concurrent;
using Orun_Plix;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tools;

/// <summary>Plays a level with the pointer alone, and does nothing but what its hints point at. It knows no level: it finds things by their components.</summary>
internal sealed partial class Walker(Workshop workshop, string scene, Way way) : IDisposable
{
    // In seconds of the game: how long a level may keep the player out, and how long nothing must happen before he acts.
    const float Patience = 180, Calm = 2.2f, Glance = 0.2f;
    const int MostDeeds = 5000;

    readonly TempFolder data = new("walk");
    readonly ConcurrentQueue<string> errors = [];
    readonly List<string> done = [];
    readonly HashSet<string> knownRecords = [];
    readonly Sheet? sheet = way.Sheets is { } folder ? new Sheet(folder) : null;
    ISceneSource? read;
    Sitting now = null!;
    int deeds;

    public int Hints { get; private set; }
    public int PaidHints { get; private set; }
    public int Games { get; private set; }
    public int Restarts { get; private set; }

    /// <summary>Raised whenever the player is about to act, with the level at rest.</summary>
    public event Action<Sitting>? Resting;

    /// <summary>Raised after each frame of the walk.</summary>
    public event Action<Stage>? Played;

    Headless Player => now.Player;
    BaseLevelManager Hub => now.Hub;

    /// <param name="whole">The whole game, which has just opened the level and goes on after it. Without it the level is played alone.</param>
    /// <exception cref="StuckException">The level can't be played to its end like this.</exception>
    public void Walk(Stage? whole = null)
    {
        Log.Written += Hear;
        try
        {
            if (whole is null) Sit();
            else SitDown(whole);
            while (now.End is null) Act();
            CheckEnd(now.End.Value);
        }
        finally
        {
            Log.Written -= Hear;
            if (whole is not null) now = null!;
            sheet?.Finish();
        }
    }

    void Hear(Log.Level level, string text)
    {
        if (level == Log.Level.Error) errors.Enqueue(text);
    }

    void Sit()
    {
        var stage = workshop.Begin(data.Path);
        stage.Scenes.Source = name => name == scene ? read ??= stage.Content.Scene(name) : stage.Content.Scene(name); // Most of a restart is reading.
        if (Diary is not null) Steady(stage, Diary);
        SitDown(stage);
    }

    void SitDown(Stage stage)
    {
        now = new Sitting(stage, scene);
        if (stage.Options.Headless) now.Player.Resolution = sheet is null ? 0.5f : 1;
        now.Player.Played += AfterFrame;
        ListenToGames();
    }

    void Act()
    {
        try
        {
            if (Diary is not null) now.Stage.Chance = new Random(Lots);
            if (++deeds > MostDeeds) throw Stuck($"{MostDeeds} deeds don't lead to the end");
            Stray();
            if (mind is { Deeds: > 0 })
            {
                ActFreely(mind);
                return;
            }
            Rest(Calm);
            Resting?.Invoke(now);
            Diary?.Rest();
            CompareReopened();
            GoOn();
        }
        catch (Interrupted) when (now.End is null)
        {
            Note("killed");
            Restarts++;
            now.Stage.Dispose();
            Sit();
        }
        catch (Interrupted)
        {
            // The level is over.
        }
    }

    void GoOn()
    {
        if (OpenHiddenGame is { } hidden) Search(hidden);
        else if (OpenGame(covering: true) is { } game) PlayGame(game);
        else if (SolvingToSkip is { } solving) PlayGame(solving);
        else if (!TryInVain() && !AskAbout()) FollowHint();
    }

    void AfterFrame()
    {
        Played?.Invoke(now.Stage);
        Diary?.Watch(now);
        if (errors.TryPeek(out string? error)) throw Stuck($"error in the log: {error}");
        if (now.End is not null) throw new Interrupted();
        if (Hub == null) throw Stuck("the level was left before its end");
        if (now.Stage.Time.FrameCount % 12 == 0) sheet?.Watch(now);
        if (way.Kills && knownRecords.Add(Sitting.Record)) throw new Interrupted();
    }

    void CheckEnd((int Done, float All) end)
    {
        if (end.Done != end.All) throw Stuck(FormattableString.Invariant($"the level ends after {end.Done} things done, but totalObjectCount is {end.All}"));
        new Headless(now.Stage).Play(1);
        if (errors.TryPeek(out string? error)) throw Stuck($"error in the log: {error}");
    }

    /// <summary>Plays on, closing whatever page comes up, until the player can act and nothing has happened for a while.</summary>
    void Rest(float calm)
    {
        double begun = now.Time, since = begun;
        var situation = now.Situation;
        while (true)
        {
            bool busy = ClosePage() || !IsFree;
            if (busy || now.Situation != situation) (since, situation) = (now.Time, now.Situation);
            if (!busy && now.Time - since >= calm) return;
            if (now.Stage.Quitting) throw Stuck("somebody has ended the game");
            if (now.Time > begun + Patience) throw Stuck("the level lets nobody act");
            if (busy) sheet?.TakeNowAndThen(now, begun);
            Player.Play(Glance);
        }
    }

    bool IsFree =>
        OpenHiddenGame is { } hidden ? now.CanTap(hidden.HintButton) && hidden.HiddenGameClickBlock?.Get<HiddenGameClickBlocker>() is not { CanTouch: false }
        : OpenGame(covering: true) is { } game ? now.CanTap(game.Close) && !game.IsDecided
        : Hub.CanShowHint && !now.ShowsPhone && now.CanTap(Hub.BaseHintManager?.HintButton);

    /// <summary>Taps a button as soon as nothing covers it, and hears it.</summary>
    void Tap(Button? button, string what)
    {
        for (double end = now.Time + Patience; !now.CanTap(button); Player.Play(Glance))
            if (now.Time > end) throw Stuck($"{what} can't be tapped");
        bool soundsByItself = button!.Object.GetInParents<PageSounds>() is null; // The shell's pages need the whole game to be heard.
        bool isClicked = false; // What begins at that moment may cover it.
        void Notice() => isClicked = true;
        button.OnClick.Add(Notice);
        if (!now.Stage.Hears(() => now.TryTap(button)) && !now.IsHeard && isClicked && soundsByItself) errors.Enqueue($"{what} is silent");
        button.OnClick.Remove(Notice);
    }

    void Note(string deed)
    {
        done.Add(deed);
        Diary?.Begin(deed);
    }

    StuckException Stuck(string why) => new($"""
        {why}
          where: {now.Where}
          keys: {string.Join(", ", SaveManager.LevelData.customSave)}
          covers: {string.Join(", ", now.Stage.Find.All<Blocker>().Where(cover => cover.Active).Select(cover => cover.Object.Path))}
          done last:
            {string.Join("\n    ", done.TakeLast(12))}
        """);

    /// <summary>Takes a picture of where the walk stands, if it has begun.</summary>
    public void SavePicture(string file) => now?.Player.Save(file);

    public void Dispose()
    {
        now?.Stage.Dispose();
        data.Dispose();
    }

    /// <summary>Ends whatever the player was doing: the game is killed, or the level is over.</summary>
    sealed class Interrupted : Exception;
}
