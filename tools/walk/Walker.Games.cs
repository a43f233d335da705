using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tools;

// Puzzles, mini games and solvings are skipped, or played by the level's solutions.
internal sealed partial class Walker
{
    // How long a won game may celebrate, and how often it may be tried with kills and stray taps in between.
    const float Celebration = 20;
    const int MostTries = 12;
    const float LongestFilm = 300, FilmGlance = 1.7f;
    const float LeastHeard = 0.33f;

    // When a clock that runs out looks otherwise.
    const float LastSeconds = 3;

    /// <summary>How a diary calls it when a game is skipped, or a talk.</summary>
    public const string Skipped = "skip";

    /// <summary>How it calls it when the player does nothing for a while.</summary>
    public const string LooksOn = "looks on";

    readonly Dictionary<string, int> tries = [];
    readonly HashSet<string> completed = [];
    readonly Dictionary<string, string> brokenFilms = [];
    LevelGame[] hosted = [];
    int touches, heard;

    List<Solution> Solutions => field ??= WithSolutions(() => Solution.ReadAll(now.Stage.Content.FolderOf(scene)!));

    void ListenToGames()
    {
        hosted = [.. now.All<ActivityHost>().Select(LevelGame.Of).OfType<LevelGame>(), .. now.All<SpotDifferenceManager>().Where(IsNeeded).Select(LevelGame.Of)];
        foreach (var game in hosted)
            game.Completed!.Add(() =>
            {
                if (!completed.Add(game.Thing.Path)) errors.Enqueue($"the level has heard twice of the end of {game.Thing.Name}");
                Diary?.Over(game.Thing.Name);
            });
    }

    /// <summary>Whether the level waits until the differences are found; if not they are only looked at.</summary>
    static bool IsNeeded(SpotDifferenceManager game) => game.OnWon.Bound.Count > 0;

    LevelGame? OpenGame(bool covering) => Array.Find(hosted, game => game.Covers == covering && game.IsOpen());

    // While its keys are shown the hints may still lead to something else, but whoever skips it at once mustn't lose that.
    LevelGame? SolvingToSkip => !way.Solves && OpenGame(covering: false) is { IsDecided: false, Skip.Object.ShownInScene: true } game ? game : null;

    LevelGame? GameWithoutHost() =>
        Solutions.SelectMany(solution => now.Finder.Shown(solution.Game))
            .FirstOrDefault(thing => thing.Get<ActivityHost>() is null && thing.Get<HiddenGameManager>() is null) is { } seen
            ? new LevelGame(seen, false, () => seen.ShownInScene, null, null, null, null) : null;

    void PlayGame(LevelGame game)
    {
        string name = game.Thing.Name;
        int tried = tries[game.Thing.Path] = tries.GetValueOrDefault(game.Thing.Path) + 1;
        if (tried > MostTries) throw Stuck($"{name} comes again and again");
        if (tried == 1) Games++;
        sheet?.Take(Player, name);
        if (game.Thing.Get<SpotDifferenceManager>() is { } pictures)
        {
            Compare(game, pictures, breaksOff: way.Solves && tried == 1);
            return;
        }
        var solution = Solutions.Find(solution => now.Finder.Shown(solution.Game).Contains(game.Thing));
        if (tried == 1 && (way.Solves || sheet is not null)) SeeHelp(game, goesOn: solution is null || HasOwnPace(solution));
        if (tried == 1 && way.Solves) SeeFilm(game);

        bool canSkip = game.Skip is { Object.ShownInScene: true };
        if (canSkip && !way.Solves) Skip(game);
        else if (solution is null) throw Stuck($"{Solution.FileName} has no \"game #{name}\"{(canSkip ? "" : ", and it can't be skipped")}");
        else if (way.Solves && tried == 1) BreakOff(game, solution);
        else if (way.Solves && Diary is not null && tried == 2) DieInside(game, solution); // Else a restart would heal what a reset has spoilt.
        else Solve(game, solution);
    }

    // What a stray tap has found is hidden.
    void Compare(LevelGame game, SpotDifferenceManager pictures, bool breaksOff)
    {
        Note($"{game.Thing.Name}: {(breaksOff ? "a close in mid-game" : "every difference")}");
        foreach (var spot in pictures.SpotButtons.SkipLast(breaksOff ? 1 : 0).Where(spot => spot.Object.Shown)) Tap(spot, spot.Object.Name);
        if (breaksOff && game.Thing.Get<SpotDifferenceTimer>() is { IsStopTimer: false } clock) Player.PlayUntil(() => clock.Timer < LastSeconds, Celebration);
        if (breaksOff) CheckLeaving(game);
        if (breaksOff) Tap(game.Close, $"the way out of {game.Thing.Name}");
        else AwaitEnd(game, "its last difference");
    }

    void SeeHelp(LevelGame game, bool goesOn)
    {
        var host = game.Thing.Get<ActivityHost>();
        foreach (var key in new[] { host?.FreeHintButton, host is HelpedHost or SolvingManager { PaidHintPage: not null } ? host.PaidHintButton : null })
        {
            now.FillPurse();
            if (!now.CanTap(key)) continue;
            string help = $"{key!.Object.Name} of {game.Thing.Name}";
            var before = now.LookAtFront();
            Tap(key, help);
            if (before.Changes(Player) is null) errors.Enqueue($"{help} shows nothing");
            Rest(1);
            if (!goesOn && key == host!.FreeHintButton) CheckLooks(before, $"{help} leaves something behind"); // The other one has had a price.
        }
    }

    // The level must be afterwards what it was before.
    void SeeFilm(LevelGame game)
    {
        if (game.Thing.Get<PuzzleManager>() is not { HasFilm: true } host) return;
        Note($"{game.Thing.Name}: its film");
        now.FillPurse();
        Tap(host.WalkthroughButton, $"the film of {game.Thing.Name}");
        for (double end = now.Time + Celebration; now.Stage.Find.First<Film>() is null; Player.Play(Glance))
            if (!ClosePage() && now.Time > end) throw Stuck($"the film of {game.Thing.Name} doesn't begin");
        var film = now.Stage.Find.First<Film>()!;
        var before = Sitting.Record + now.Poses;
        for (double end = now.Time + LongestFilm; !Player.PlayUntil(() => film.Destroyed, FilmGlance); sheet?.Take(Player, $"{game.Thing.Name}, film"))
            if (now.Time > end) throw Stuck($"the film of {game.Thing.Name} doesn't end");
        if (Sitting.Record + now.Poses != before) throw Stuck($"the film of {game.Thing.Name} has changed the level");
        if (film.Fault is { } fault) brokenFilms[game.Thing.Path] = fault;
    }

    void Skip(LevelGame game)
    {
        Note($"{game.Thing.Name}: {Skipped}");
        now.FillPurse();
        Tap(game.Skip, $"the skip of {game.Thing.Name}");
        AwaitEnd(game, "its skip");
    }

    // Hints lead back to it afterwards.
    void BreakOff(LevelGame game, Solution solution)
    {
        Note($"{game.Thing.Name}: a reset and a close in mid-move");
        bool canReset = game.Reset is { Object.ShownInScene: true };
        if (canReset)
        {
            Reset(game);
            var start = now.LookAtFront();
            Do(solution.Beginning);
            Reset(game);
            if (!HasOwnPace(solution)) CheckLooks(start, $"a reset of {game.Thing.Name} doesn't bring back how it looked");
        }
        string before = Sitting.Record;
        Do(solution.Beginning);
        bool hasBegun = solution.Beginning.Any(Touches);
        if (hasBegun && game.Completed is not null && Sitting.Record == before) CheckLeaving(game);
        var close = game.Close
            ?? (Hub.IsInZoomShot ? Hub.ZoomShotManager.ZoomShotFramePanel.closeButton : null)
            ?? (Hub.IsInInnerPanel ? Hub.InnerPanelManager.InnerPanelFrame.closeButton : null);
        if (close is not null) Tap(close, $"the way out of {game.Thing.Name}");
        // Only a new start of the level sets it back; for a diary that comes later.
        if (solution.Keeps || Diary is null && !canReset) throw new Interrupted();
    }

    // Who comes back finds the game as its level keeps it, and can win it.
    void DieInside(LevelGame game, Solution solution)
    {
        Blunder(game, solution);
        if (completed.Contains(game.Thing.Path)) return;
        Note($"{game.Thing.Name}: a kill in mid-game");
        BeginAnew(game, solution);
        Do(solution.Beginning);
        throw new Interrupted();
    }

    // An answer taps only if it is asked.
    static bool Touches(WrittenStep step) => step.Touches && step.Words[0] != "answer";

    // What it shows then is left to time and chance.
    static bool HasOwnPace(Solution solution) => solution.Steps.Exists(step => step.Words is ["answer", ..] or ["wait", ['#', ..]]);

    void CheckLooks(Impression before, string fault)
    {
        if (before.Changes(Player) is { } changes) errors.Enqueue($"{fault}: {changes}");
    }

    // What he has begun and no record keeps.
    void CheckLeaving(LevelGame game)
    {
        if (!IsBegun) errors.Enqueue($"{game.Thing.Name} is begun, and who leaves the level isn't told that it starts over");
    }

    bool IsBegun => now.All<LevelPart>().Any(part => part is { IsLostByLeaving: true, Object.ShownInScene: true });

    void Reset(LevelGame game)
    {
        Note($"{game.Thing.Name}: reset");
        Tap(game.Reset, $"the reset of {game.Thing.Name}");
        Rest(Calm);
    }

    // Some games stay as they were left, and one that goes by the clock is timed from its reset.
    void BeginAnew(LevelGame game, Solution solution)
    {
        bool isTimed = solution.Steps[0].Words[0] == "wait";
        if ((IsBegun || isTimed || way.IsErratic) && game.Reset is { Object.ShownInScene: true }) Reset(game);
    }

    void Solve(LevelGame game, Solution solution)
    {
        Note($"{game.Thing.Name}: solve");
        BeginAnew(game, solution);
        string before = Sitting.Record;
        (touches, heard) = (0, 0);
        try
        {
            Do(solution.Steps);
        }
        catch (StuckException) when (way.IsErratic && errors.IsEmpty && Sitting.Record != before)
        {
            Note($"{game.Thing.Name}: won before its last step"); // The player had moved something already.
        }
        if (game.Completed is not null) AwaitEnd(game, $"{Solution.FileName}({solution.Line})");
        else if (!Player.PlayUntil(() => Sitting.Record != before, Celebration)) Note($"{game.Thing.Name}: its solution has changed nothing");
        // Some moves are heard a little later, or only together; one or two may be heard by the end that they bring.
        if (way.Solves && touches > 2 && heard < touches * LeastHeard != solution.IsSilent)
            errors.Enqueue($"{game.Thing.Name} {(solution.IsSilent ? "is said to be silent" : "is silent")}: of {touches} moves {heard} are heard");
        if (brokenFilms.Remove(game.Thing.Path, out string? fault)) throw Stuck($"the film of {game.Thing.Name} breaks off, though its solution wins: {fault}");
    }

    void AwaitEnd(LevelGame game, string cause)
    {
        double begun = now.Time;
        for (bool pictured = false; !completed.Contains(game.Thing.Path); Player.Play(Glance))
        {
            if (now.Time > begun + Celebration) throw Stuck($"{game.Thing.Name} isn't over after {cause}");
            if (ClosePage()) begun = now.Time;
            if (pictured || now.Time < begun + 0.7) continue;
            sheet?.Take(Player, $"{game.Thing.Name}, solved");
            pictured = true;
        }
    }

    void Do(IEnumerable<WrittenStep> solution) => WithSolutions(() =>
    {
        var steps = new Steps(Player);
        bool isTimed = false; // What is written after a wait has to come in time.
        foreach (var step in solution)
        {
            NoteMove(step, isTimed);
            isTimed |= step.Words[0] == "wait";
            steps.Do(step);
            if (Touches(step)) (touches, heard) = (touches + 1, heard + (now.IsHeard ? 1 : 0));
        }
        return steps;
    });

    T WithSolutions<T>(Func<T> act)
    {
        try
        {
            return act();
        }
        catch (StepException e)
        {
            throw Stuck($"{Solution.FileName}, {e.Message}");
        }
    }
}
