using System.Runtime.CompilerServices;
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>The game from its real start to its real menu, played by pointer; its levels are empty.</summary>
sealed class MenuRun : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zeza-menu-").FullName;
    readonly string? account, language;
    readonly bool isNew;

    /// <param name="scenes">Further scenes that are out.</param>
    /// <param name="links">Members of the settings' links, as JSON.</param>
    /// <param name="settings">Further settings, as JSON, each with its comma.</param>
    /// <param name="language">What the player's system speaks; English, unless it is told.</param>
    /// <param name="isNew">The player has still to say whether posters may come unasked.</param>
    public MenuRun(Uri? server = null, string? account = null, string[]? scenes = null, string links = "", string settings = "", string? language = null, bool isNew = false)
    {
        (this.account, this.language, this.isNew) = (account, language, isNew);
        Directory.CreateDirectory(More);
        foreach (string scene in scenes ?? []) File.WriteAllText(Path.Combine(More, scene + ".scene"), "<scene/>");
        File.WriteAllText(Path.Combine(folder, "settings.json"), $$"""{ {{settings}} "server": "{{server}}", "links": { {{links}} } }""");
        Begin();
    }

    string More => Path.Combine(folder, "more");

    public Stage Stage { get; private set; } = null!;
    public DataManager Data => DataManager.Instance;
    public GameData Record => Data.gameData;

    /// <summary>Changes the menu after it is built and before it begins.</summary>
    public Action<Scene>? OnMenuBuilt { get; set; }

    void Begin()
    {
        Stage = Game.Begin(new StageOptions { Headless = true, DataFolder = folder, Account = account, Language = language });
        Stage.Content.AddFolder(More);
        Stage.Scenes.Source = Read;
        string entrance = Game.Entrance(Stage);
        if (!isNew && entrance == Game.FirstScene) UtilityData.UnaskedPosters ??= false;
        new Headless(Stage).Open(entrance);
        Do("wait 0.1");
    }

    /// <summary>What ends the splash by itself.</summary>
    public static Animator? SplashOf(Stage stage) => stage.Find.First<Orun_Plix.AnimationManager>()?.titlePageAnimation;

    ISceneSource Read(string name)
    {
        if (ContentLibrary.NameOf(name).StartsWith("Zeza_")) return new CodeScene(name, _ => { });
        var source = Stage.Content.Scene(name);
        return name != Game.SecondScene ? source : new CodeScene(name, scene =>
        {
            source.Build(scene);
            OnMenuBuilt?.Invoke(scene);
        });
    }

    /// <summary>Goes into the menu as a player for whom nothing waits there, and who has seen its keys slide in, unless he is prepared otherwise.</summary>
    public MenuRun Enter(Action<GameData>? prepare = null)
    {
        LetNothingWait(Record);
        prepare?.Invoke(Record);
        Data.SaveGameData();
        Do("tap splash; wait 1.4; scene NewMainMenu");
        return this;
    }

    /// <summary>So much of a level is done.</summary>
    public void SaveProgress(EnumLevelCategory chapter, int level, float percent) => Stage.Post(() => DueRecords.Write(
        Path.Combine(Stage.Options.DataFolder, $"{chapter}", $"{chapter}_Zeza_{level}_Data.json"), new Zeza_Common.LevelData { currentLevelProgress = percent }, failed: e => throw e));

    public static void LetNothingWait(GameData record)
    {
        UtilityData.isStart = true;
        (record.startLanguage, record.PlayerSessionCount, record.OneTimeRecommendedPopUp) = (1, 2, false);
        record.StartingWelcomeBonusClaimed = record.IsDifficultSelected = record.DailyGiftOffer.completed = record.ondayOfferPopUp = record.CanShowRateUs = true;
        DataManager.Instance.userData.IsPlayerUserCreated = true;
    }

    public void Do(string steps) => new Steps(new Headless(Stage)).Do(steps);

    /// <summary>Taps one thing after the other, and lets each page come to rest.</summary>
    public void Tap(string things) => Do(string.Concat(things.Split(' ').Select(thing => $"tap {thing}; wait 0.4;")));

    public bool Sees(string thing) => new Finder(Stage).Sees(thing);
    public T Get<T>(string thing) where T : class => new Finder(Stage).Thing(thing).Get<T>()!;

    /// <summary>Plays in real time, for what comes from a server. However long that takes, a splash stays.</summary>
    public void Until(Func<bool> done, [CallerArgumentExpression(nameof(done))] string? what = null)
    {
        var splash = SplashOf(Stage);
        splash?.Speed = 0;
        Stage.PlayUntil(done, what, rest: 5);
        splash?.Speed = 1;
    }

    public void Until(string seen) => Until(() => Sees(seen), seen);
    public void UntilRead(string thing, string text) => Until(() => Get<Label>(thing).Text == text, $"{text} on {thing}");
    public void UntilText(string thing, string key) => UntilRead(thing, Zeza_Common.LocalizationManager.Localize(key));

    public void KillAndRestart(Action? meanwhile = null)
    {
        Stage.Kill();
        meanwhile?.Invoke();
        Begin();
    }

    public void Dispose()
    {
        Stage.Kill();
        Directory.Delete(folder, recursive: true);
    }
}
