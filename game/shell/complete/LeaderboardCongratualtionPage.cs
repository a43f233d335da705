using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Reports the player's best time to the board of the level that has ended, and shows that board. A guest only reads it.</summary>
public sealed class LeaderboardCongratualtionPage : ListeningComponent
{
    /// <summary>Appears when there is something to tell.</summary>
    public required Button BoardButton;
    public required Furniture leaderboardObj;

    /// <summary>Its children are the lines of the board, from the top.</summary>
    public required SceneObject Lines;
    public required BoardLine OwnLine;
    public required Button LoginBtn;

    /// <summary>Says that the board can't be read.</summary>
    public required SceneObject Unreadable;

    string? LeaderboardId;
    int readings;

    /// <summary>The id of the current level's board; none for a level that has no board.</summary>
    public static string? BoardOfCurrentLevel
    {
        get
        {
            int chapter = (int)Game.CurrentLevelCategory, level = UtilityClass.GetCurrentLevelNumberFromCategory(chapter, Game.CurrentLevel);
            return UtilityClass.IsHostedLeaderboardChapter(chapter, level) ? Manager.GetLeaderboardID() + level : null;
        }
    }

    static bool SignedIn => GamesService.LocalUser is not null || UtilityData.LeaderboardTesting;

    protected override void OnCreated() => LeaderboardId = CurrentActiveChallenge.IsInChallenge ? null : BoardOfCurrentLevel;

    protected override void OnShown() => Listen(Manager.SignInCompleted, Report);

    protected override void OnStarted()
    {
        BoardButton.OnClick.Add(EnableLeaderboard);
        LoginBtn.OnClick.Add(Manager.StartSignIn);
        Report();
    }

    public void EnableLeaderboard()
    {
        if (Unreadable.Shown) Report();
        leaderboardObj.Open();
    }

    void Report()
    {
        if (LeaderboardId is not { } board) return;
        LoginBtn.Object.Shown = !SignedIn;
        if (!UtilityClass.IsConnectedToInternet() || Settings.Current.Server == "")
        {
            Show(null, null);
            return;
        }
        // Also at once: a time that is too short is not reported, and a report may fail.
        Read();
        if (SignedIn) Manager.AddScore(LeaderBoardEffect.SecondsToReport * 1000, board, Read);
    }

    void Read()
    {
        if (this != null) Log.Watch(LoadPlayers(LeaderboardId!), "Reading a board");
    }

    async Task LoadPlayers(string board)
    {
        int reading = ++readings;
        var page = await (SignedIn ? Manager.GetScoresPlayers(board) : Manager.AnonymousSignInGetScore(board));
        PlayerData? own = null;
        try
        {
            if (SignedIn && page is not null) own = await Manager.GetPlayerScore(board);
        }
        catch (HttpRequestException e)
        {
            Log.Warn("The player's own time can't be read: " + e.Message);
        }
        if (this != null && reading == readings) Show(page, own);
    }

    void Show(ScoresResponse? page, PlayerData? own)
    {
        foreach (var (index, line) in Lines.Children.Select(child => child.Get<BoardLine>()!).Index())
        {
            var entry = page?.Results.ElementAtOrDefault(index);
            line.Show(entry, entry?.PlayerId == own?.PlayerId);
        }
        OwnLine.Show(own, own: true);
        Unreadable.Shown = page is null;
        if (page is not { Results.Count: 0 }) BoardButton.Object.Show();
    }
}
