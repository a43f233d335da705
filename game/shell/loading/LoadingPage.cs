using System.Collections;
using System.Globalization;
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Covers the screen while a level or a game is brought and opened, and says why if that fails.</summary>
public sealed partial class LoadingPage : Component
{
    const int DownloadedPercent = 80; // the rest is the scene's

    static readonly PerRun<bool> loading = new(() => false);

    public required Handcar Handcar;
    public required Label progressText, DownloadMbSize, DownloadMbSizeMover;

    /// <summary>All numbers, and among them those of a download.</summary>
    public required SceneObject Figures, Sizes;

    /// <summary>The notice of a failure, with its sentence and the button for another try.</summary>
    public required SceneObject wifi;
    public required LocalizeText CauseText;
    public required Button refreshBtn;
    public required Button homeBtn;

    Routine? LoadingPageRoutine;
    Func<IEnumerator>? lastLoad;
    string? exactPercent;

    // The scene that is being read, and how far the load had come before.
    (string Name, float From)? scene;
    LoadFailure lastFailure;

    // A downloaded scene that is being opened can't be called back; one of the game's own can.
    bool isLoadingAddressable;
    SceneLoad? ownScene;

    public static bool isLoading { get => loading.Value; set => loading.Value = value; }

    /// <summary>The level that a download brings.</summary>
    public int LevelNumber { get; set; }

    static DataManager Data => DataManager.Instance;
    static GameData Game => Data.gameData;

    protected override void OnCreated()
    {
        homeBtn.OnClick.Add(unLoadCurrentLoadingScene);
        refreshBtn.OnClick.Add(RefreshFunction);
    }

    protected override void OnEnabled()
    {
        isLoading = true;
        Data.MiniGamesProgressUpdater.Add(UpdateProgress);
        Reset();
    }

    protected override void OnDisabled()
    {
        Data.MiniGamesProgressUpdater.Remove(UpdateProgress);
        isLoading = false;
    }

    protected override void OnFrame()
    {
        if (scene is var (name, from)) Handcar.Goal = from + (1 - from) * Stage.Scenes.ShareRead(name);
    }

    protected override void OnLateFrame() => progressText.Text = exactPercent ?? $"{Math.Round(Handcar.Way * 100)}%";

    /// <summary>Shows the page and begins a load of one of the four kinds that <see cref="UtilityData"/> numbers.</summary>
    public void showLoadingPage(int id)
    {
        if (isLoadingAddressable) return;
        Object.Show();
        switch (id)
        {
            case UtilityData.LOADLEVELOFFLINEID:
                Game.firstTimeNoAds = 1;
                ShowIntertitialAds();
                Remember(id);
                LoadOfflineLevel();
                Log.Info("OFFLINE ID");
                break;
            case UtilityData.LOADLEVELONLINEID:
                ShowIntertitialAds();
                Remember(id);
                LoadAddressableScene();
                break;
            case UtilityData.LOADPUZZLEID:
                Remember(id);
                LoadPuzzleAddressableScene();
                UtilityClass.AnalyticsDailyPuzzle();
                break;
            case UtilityData.LOADEARNEDCOINSCUSTOMGAME:
                LoadCustomEarnedCoinsGame();
                break;
        }
    }

    static void Remember(int kind)
    {
        Game.loadingPageId = kind;
        Data.SaveGameData();
    }

    // Never before a player's very first level. The load doesn't wait for it.
    static void ShowIntertitialAds()
    {
        if (Game.PlayerEnteredLevelOne == 0)
        {
            Game.PlayerEnteredLevelOne = 1;
            return;
        }
        Log.Info("load ads");
        if (UtilityClass.isIntertitialAdsAvailable()) UtilityClass.PlayIntertitialAd();
    }

    /// <summary>Tries the load that failed again from its beginning. Without a network only if it failed on the player's own disk.</summary>
    public void RefreshFunction()
    {
        if (lastLoad is not null && (lastFailure is LoadFailure.Held or LoadFailure.DiskFull || UtilityClass.CanDownload())) Begin(lastLoad);
    }

    /// <summary>Gives the load up and goes to the menu.</summary>
    public void unLoadCurrentLoadingScene()
    {
        if (isLoadingAddressable && ownScene is null) return;
        Log.Info("home");
        LoadingPageRoutine?.Stop();
        if (ownScene is not null) Stage.Scenes.GiveUp(ownScene);
        ownScene = null;
        CancelCalls();
        Game.isPlayerInLevel = 0;
        UtilityData.InMinigame = false;
        isLoadingAddressable = true;
        Data.SaveGameData();
        Stage.Scenes.Load(UtilityData.newMainMenuSceneName);
    }

    void Begin(Func<IEnumerator> load)
    {
        Object.Show(); // first: a hidden object runs no routine
        Begin(load, this);
    }

    void Begin(Func<IEnumerator> load, Component runner)
    {
        LoadingPageRoutine?.Stop();
        Reset();
        lastLoad = load;
        LoadingPageRoutine = runner.StartRoutine(Load(load));
    }

    // First of all what the player has in it, for a level or game that can't read its records would begin anew.
    IEnumerator Load(Func<IEnumerator> load)
    {
        var records = new ReadAhead(SaveManager.RecordsOf(Game.CurrentLevelCategory));
        yield return records.Run();
        if (records.Held is null) yield return load();
        else Fail(LoadFailure.Held);
    }

    void Reset()
    {
        wifi.Hide();
        Sizes.Hide();
        Figures.Show();
        Handcar.GoBack();
        (scene, exactPercent, progressText.Text) = (null, null, "0%");
    }

    void Fail(LoadFailure cause)
    {
        lastFailure = cause;
        if (cause == LoadFailure.Offline) Log.Info("No internet connection available.");
        CauseText.LocalizationKey = "Loading_" + cause;
        Figures.Hide();
        wifi.Show();
        if (Active) PageSounds.Play("error");
    }

    // A second attempt begins further on, so that the handcar doesn't roll all the way back.
    ContentFetch FetchOf(string key, int secondFrom, bool persists = false) => new(key)
    {
        Persists = persists,
        Progress = fetch =>
        {
            int megabytes = ContentFetch.Megabytes(fetch.Bytes);
            Sizes.Show();
            DownloadMbSize.Text = LocalizationManager.Localize("Download_Size", megabytes);
            DownloadMbSizeMover.Text = ContentFetch.RemapToInteger(fetch.Percent, 0, 100, 0, megabytes).ToString(CultureInfo.InvariantCulture);
            Handcar.Goal = ContentFetch.RemapToInteger(fetch.Percent, 0, 100, fetch.SecondAttempt ? secondFrom : 0, DownloadedPercent) / 100f;
        },
    };

    /// <param name="opened">Is called also when this page has ended with its scene.</param>
    /// <param name="failed">Clears up before the player is told, and hears whether the download is spoiled.</param>
    IEnumerator OpenScene(string name, bool add, Action? opened = null, Action<bool>? failed = null)
    {
        // A key whose download lacks its scene would quietly open the game's own copy.
        bool isOwn = name == ContentLibrary.NameOf(name), missing = !isOwn && !Stage.Content.IsDownloaded(name);
        SceneLoad? load = null;
        if (!missing)
        {
            isLoadingAddressable = true;
            scene ??= (name, Math.Max(Handcar.Goal, DownloadedPercent / 100f));
            load = Stage.Scenes.LoadInBackground(name, add, loaded: opened);
            if (isOwn) ownScene = load;
            yield return load;
            (isLoadingAddressable, ownScene) = (false, null);
        }
        if (load is { Error: null })
        {
            Log.Info("Scene loaded successfully: " + name);
            Object.Hide();
            yield break;
        }
        Log.Info("Failed to load the addressable scene: " + (load?.Error?.Message ?? name));
        bool spoiled = !KeptFile.MeansHeld(load?.Error);
        failed?.Invoke(spoiled);
        Fail(spoiled ? LoadFailure.Damaged : LoadFailure.Held);
    }
}
