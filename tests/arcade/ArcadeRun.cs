using System.Runtime.CompilerServices;
using Orun_Plix;
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>A mini game in its real scene and shell, opened without the menu and played by pointer.</summary>
sealed partial class ArcadeRun : IDisposable
{
    static readonly DateTime evening = new(2030, 3, 14, 19, 30, 0);

    // Where a game keeps its level, if not as its host's progress.
    static readonly Dictionary<int, string> levelKeys = new()
    {
        [10] = "level", [11] = Zeza_Common.Earned_Coins.P11.MainManager.LevelKey, [12] = Zeza_Common.VoviDidud.CellarLevels.LevelKey,
    };

    readonly int state;
    readonly bool isRepeatable;

    /// <param name="progress">What its host finds stored.</param>
    /// <param name="prepare">Changes the player's record or preferences before the game opens.</param>
    /// <param name="repeatable">Whether all lots fall as they did the last time, and the clock on the wall stands still.</param>
    public ArcadeRun(int state, int? progress = null, Action<ArcadeRun>? prepare = null, bool repeatable = false)
    {
        (this.state, isRepeatable) = (state, repeatable);
        File.WriteAllText(Path.Combine(Folder, "settings.json"), """{ "server": "" }""");
        Begin();
        prepare?.Invoke(this);
        Open(state);
        if (progress is { } stored) Reopen(stored);
    }

    /// <summary>A game that is opened at one of its later levels, by a player who has some gold.</summary>
    public static ArcadeRun AtLevel(int state, int level, bool repeatable = false) => new(state, levelKeys.ContainsKey(state) ? null : level, fresh =>
    {
        fresh.Record.GoldCoinCount = 50;
        if (levelKeys.TryGetValue(state, out string? key)) fresh.Stage.Prefs.Set(key, level);
    }, repeatable);

    public string Folder { get; } = Directory.CreateTempSubdirectory("zeza-arcade-").FullName;
    public Stage Stage { get; private set; } = null!;
    public Headless Player { get; private set; } = null!;
    public GameData Record => DataManager.Instance.gameData;
    public int Stars => Record.TotalStarCount;
    public EarnedCoinsPuzzleManager Host => Find<EarnedCoinsPuzzleManager>();
    public EarnCoinManager Shell => Find<EarnCoinManager>();

    /// <summary>Whether the win panel is up.</summary>
    public bool Won => Shell.winPanel is { Page.ShownInScene: true, Closing: false };

    void Begin()
    {
        Stage = Game.Begin(new StageOptions { Headless = true, DataFolder = Folder });
        if (isRepeatable) (DeviceClock.StandsAt, Stage.Chance) = (evening, new Random(state));
        Player = new Headless(Stage) { Resolution = 0.25f };
        // Frames race here: while a question is read, a moth would fall for seconds.
        Player.Played += () => SpinWait.SpinUntil(() => !Stage.Scenes.IsReading);
        UtilityData.UnaskedPosters ??= false;
        Player.Open(Game.FirstScene);
    }

    public void Open(int game)
    {
        Player.Open(MiniGame.Of(game)!.Scene);
        Player.Play(1);
    }

    /// <summary>Opens the game again, with this progress stored.</summary>
    public void Reopen(int progress)
    {
        Host.SaveCurrentEarnedCoinsPuzzleState(progress);
        Open(state);
    }

    public T Find<T>() where T : class => Stage.Find.First<T>() ?? throw new InvalidOperationException($"No {typeof(T).Name} is shown.");
    public void Do(string steps) => new Steps(Player).Do(steps);
    public bool Sees(string thing) => new Finder(Stage).Sees(thing);
    public void Until(Func<bool> done, float seconds = 15, [CallerArgumentExpression(nameof(done))] string? what = null) =>
        Player.Until(done, seconds, what);

    /// <summary>Lets every move be made that the walkthrough's hand leads to.</summary>
    public void Follow(Action<string> make)
    {
        var walk = Find<Walkthrough>();
        for (int moves = 0; walk.Next is { } move; moves++)
        {
            Assert.True(moves < 100, $"The hand leads nowhere, and still to {move}.");
            make(move);
        }
    }

    /// <summary>Does what the hand shows next; says whether it has shown anything.</summary>
    public bool FollowHand()
    {
        // The ring is there for as long as the hand presses.
        Vec? Pressed() => Stage.Find.First<Hand>() is { Object.ShownInScene: true, Ring.Scale.X: > 0.9f } hand ? hand.Object.CanvasAt : null;
        Player.PlayUntil(() => Pressed() is null, 6);
        if (!Player.PlayUntil(() => Pressed() is not null, 6)) return false;
        Player.Press(Pressed()!.Value);
        while (Pressed() is { } at) Player.MoveTo(at);
        Player.Release();
        return true;
    }

    /// <summary>Waits for the win panel, takes its stars, and plays until it has gone.</summary>
    /// <returns>How many they were.</returns>
    public int Collect()
    {
        Until(() => Won);
        int before = Stars;
        Do("wait 0.4; tap collect");
        Until(() => !Shell.winPanel.Active);
        return Stars - before;
    }

    public void KillAndRestart() => Restart(Stage.Dispose);
    public void CloseAndRestart(Action? meanwhile = null) => Restart(Stage.Close + meanwhile);

    /// <param name="way">By "home", "close" or "kill".</param>
    public void LeaveAndReturn(string way)
    {
        if (way == "kill") KillAndRestart();
        else if (way == "close") CloseAndRestart();
        else
        {
            Do("tap corner/home; wait 1.2");
            Until(() => Stage.Scenes.Main!.Name == "NewMainMenu");
            Open(state);
        }
    }

    void Restart(Action end)
    {
        end();
        Begin();
        Open(state);
    }

    public void Dispose()
    {
        Stage.Kill();
        Directory.Delete(Folder, recursive: true);
    }
}
