using System.Runtime.CompilerServices;
using Orun_Plix;
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>A new player with the whole game around him, who gets his levels from the depot.</summary>
sealed class Traveller : IDisposable
{
    /// <summary>An address where nobody answers.</summary>
    public const string Dead = "http://127.0.0.1:1/";

    readonly StageOptions options;
    readonly string home;

    public Traveller(Depot depot, string? account = null, string first = "", string alternate = "")
        : this(depot.Content, depot.Server.Address, "Porch", account, first, alternate) { }

    /// <param name="home">The scene in which he begins.</param>
    public Traveller(string content, Uri server, string home, string? account = null, string first = "", string alternate = "")
    {
        this.home = home;
        options = new StageOptions
        {
            Headless = true, DataFolder = Directory.CreateTempSubdirectory("zeza-game-").FullName, ContentFolder = content, Account = account,
        };
        File.WriteAllText(Path.Combine(options.DataFolder, "settings.json"),
            $$"""{ "server": "{{server}}", "contentServer": "{{first}}", "alternateContentServer": "{{alternate}}" }""");
        // Feeds, place and time are asked for at the start, and a test may cut the line at any time.
        LoggedErrors.Allow("Failed to download XML file");
        LoggedErrors.Allow("Failed to get location");
        LoggedErrors.Allow("Timer.php");
        Begin();
        if (account is not null) Until(() => AccountService.Player is not null);
        Record.CanShowRateUs = true; // He has been asked for a review.
    }

    public Stage Stage { get; private set; } = null!;
    public DataManager Data => DataManager.Instance;
    public GameData Record => Data.gameData;
    public ChapterProgress Chapter => Data.levelData.Chapters[(int)EnumLevelCategory.Zeza21];
    public LoadingPage Loading => Shell?.loadingPage ?? Stage.Find.First<LoadingPage>(hiddenToo: true)!;
    public GameManager Shell => Stage.Find.First<GameManager>()!;

    /// <summary>Everything in the cache of downloads that is no whole bundle.</summary>
    public IEnumerable<string> Leftovers => Directory.Exists(Stage.Downloads.Folder)
        ? Directory.GetFileSystemEntries(Stage.Downloads.Folder).Where(entry => Path.HasExtension(entry))
        : [];

    void Begin()
    {
        Stage = Game.Begin(options);
        var player = new Headless(Stage);
        UtilityData.UnaskedPosters ??= false;
        player.Open(Game.FirstScene);
        player.Play(0.1f);
        player.Open(home);
    }

    public void Do(string steps) => new Steps(new Headless(Stage)).Do(steps);

    /// <summary>Does something within a frame, as the game does.</summary>
    public void Do(Action action)
    {
        Stage.Post(action);
        Stage.Frame();
    }

    public bool Sees(string thing) => new Finder(Stage).Sees(thing);
    public string TextOf(string thing) => new Finder(Stage).Thing(thing).Get<Label>()!.Text;

    /// <summary>Plays on while servers and other threads do their work.</summary>
    public void Until(Func<bool> done, [CallerArgumentExpression(nameof(done))] string? what = null) => Stage.PlayUntil(done, what);

    public void UntilIn(string scene)
    {
        Until(() => Stage.Scenes.Main?.Name == scene, scene);
        Stage.Frame();
    }

    /// <summary>Asks for a level as the menu does.</summary>
    public void Choose(int level) => Do(() =>
    {
        Data.EnterLevel(level);
        Loading.LoadCurrentLevel();
    });

    public void Enter(int level)
    {
        Choose(level);
        UntilIn($"Zeza_{level}");
    }

    /// <summary>Ends the level with this time on its clock, and waits until the stars stand. Where no drawer holds it back the board opens then, and is closed.</summary>
    public void Finish(int seconds)
    {
        End(seconds);
        Do("wait 3");
        CloseBoard();
    }

    /// <summary>Ends the level with this time on its clock, and waits only until its board has been read.</summary>
    public void End(int seconds)
    {
        Do(() =>
        {
            Stage.Find.First<TimerManager>()!.Timer = seconds;
            Shell.SkipLevel();
        });
        UntilIn(UtilityData.congratulationPage);
        Until(() => Stage.Find.First<LeaderboardCongratualtionPage>()!.Reading.IsCompleted);
    }

    /// <summary>Closes the board if it has come by itself.</summary>
    public void CloseBoard()
    {
        if (Sees("arrivals")) Do("wait 0.5; tap arrivals/close; wait 0.5");
    }

    /// <summary>Waits for the loading page's notice, and gives the key of its sentence.</summary>
    public string Trouble()
    {
        Until(() => Loading.wifi.ShownInScene);
        Do("wait 0.5");
        return Loading.CauseText.LocalizationKey;
    }

    public void KillAndRestart(Action? meanwhile = null)
    {
        Stage.Kill();
        meanwhile?.Invoke();
        Begin();
    }

    public void Dispose()
    {
        Stage.Kill();
        Directory.Delete(options.DataFolder, recursive: true);
    }
}
