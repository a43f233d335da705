using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Reports the best time of a level that has a board of its own, and shows that board and the times of friends.</summary>
public sealed partial class LeaderBoardEffect : ListeningComponent
{
    const int FriendsPlaces = 10;

    public required Label LevelNumberText;

    /// <summary>The player's own row comes first.</summary>
    public List<ScoreRow> scoreBoardObjects = [];
    public List<ScoreRow> scoreBoardObjectsFriends = [];

    /// <summary>The player's place once more, where it doesn't scroll away.</summary>
    public required ScoreRow Summary;
    public required SceneObject LoadingThrobber, Failed;

    List<BoardEntry> best = [];
    bool isRefreshing;
    Action? reportAgain;

    /// <summary>None for a level that has no board of its own.</summary>
    public static string? CurrentBoard => BoardOf(Game.CurrentLevel);

    static string? BoardOf(int level) => UtilityData.allLeaderBoard.ElementAtOrDefault(level - 1) is { Length: > 0 } id ? id : null;

    static int SkippedSeconds => Random.Shared.Next(15 * 60, 20 * 60);

    public bool CanShowLeaderBoard => best.Count > 0;

    // Times of a minute or less count as unfair.
    static bool Counts(double milliseconds) => milliseconds > UtilityData.LEADERBOARD_REPORT_RESTRICT_VALUE;

    /// <summary>A level that was skipped has no time, and gets one of 15 to 20 minutes.</summary>
    public static int SecondsToReport =>
        UtilityData.LEVEL_SKIPED == 1 ? SkippedSeconds : UtilityClass.GetBestTimeCompletion(Game.CurrentLevel);

    protected override void OnShown() => Listen(Manager.SignInCompleted, LoadLeaderBoardData);

    protected override void OnHidden() => UtilityData.LEVEL_SKIPED = 0;

    /// <summary>Called once the level's best time is saved.</summary>
    public void LoadLeaderBoardData()
    {
        LevelNumberText.Text = $"{UtilityClass.ReturnCurrentLevelFromCatagory(Game)}";
        Report(CurrentBoard, SecondsToReport, async () =>
        {
            await LoadTopInLeaderboardScores(CurrentBoard, UtilityData.LEADERBOARD_FETCH_DATA_PEOPLE);
            if (this != null && (CanShowLeaderBoard || Failed.Shown)) Manager.LeaderBoardDataFetched.Raise(true);
        });
    }

    // After a failure the board can be opened all the same: it says so, and its refresh reports again.
    void Report(string? board, int seconds, Func<Task> then)
    {
        if (board is null || GamesService.LocalUser is not { } player || !Counts(seconds * 1000)) return;
        Log.Watch(Send(), "Failed to report score");

        async Task Send()
        {
            reportAgain = null;
            try { await GamesService.ReportScore(board, seconds * 1000, player.Id); }
            catch (HttpRequestException) when (this != null)
            {
                reportAgain = () => Report(board, seconds, then);
                Failed.Show();
                Manager.LeaderBoardDataFetched.Raise(true);
                throw;
            }
            if (this != null) await then();
        }
    }

    public void Refresh()
    {
        if (reportAgain is not null) reportAgain();
        else if (!isRefreshing) Log.Watch(LoadTopInLeaderboardScores(CurrentBoard, UtilityData.LEADERBOARD_FETCH_DATA_PEOPLE), "Reading a board");
    }

    async Task LoadTopInLeaderboardScores(string? board, int places)
    {
        isRefreshing = true;
        var page = await Load(board, BoardPart.Top, places);
        isRefreshing = false;
        if (page is null) return;
        if (page.Own is { } own) UpdateRank(BoardEntry.Of(own));
        ShowBest([.. page.Scores.Select(BoardEntry.Of)]);
        LoadTop10FriendsLeaderboardScores();
    }

    public void LoadTop10FriendsLeaderboardScores()
    {
        Log.Watch(Read(), "Reading a board");

        async Task Read()
        {
            if (await Load(CurrentBoard, BoardPart.Friends, FriendsPlaces) is { } page) ShowFriends([.. page.Scores.Select(BoardEntry.Of)]);
        }
    }

    // None when it failed, or when the page is gone: what is shown stays.
    async Task<Zeza.Server.ScorePage?> Load(string? board, BoardPart part, int count)
    {
        if (board is null || GamesService.LocalUser is not { } player) return null;
        (LoadingThrobber.Shown, Failed.Shown) = (true, false);
        Zeza.Server.ScorePage? page = null;
        try { page = await GamesService.LoadScores(board, part, count, player.Id); }
        catch (HttpRequestException e) { Log.Error("Failed to load leaderboard: " + e.Message); }
        if (this == null) return null;
        (LoadingThrobber.Shown, Failed.Shown) = (false, page is null);
        return page;
    }

    public void UpdateRank(BoardEntry own)
    {
        scoreBoardObjects[0].Show(own);
        Summary.Show(own);
    }

    public void ShowBest(List<BoardEntry> entries)
    {
        best = entries;
        Fill(scoreBoardObjects[1..], best.Take(UtilityData.LEADERBOARD_FETCH_DATA_PEOPLE - 1));
    }

    public void ShowFriends(List<BoardEntry> entries) => Fill(scoreBoardObjectsFriends, entries);

    void Fill(List<ScoreRow> rows, IEnumerable<BoardEntry> entries)
    {
        var fair = entries.Where(entry => Counts(entry.Time)).ToList();
        foreach (var (index, row) in rows.Index()) row.Show(fair.ElementAtOrDefault(index));
        Arrange();
    }

    public void ShowLeaderBoardCurrentLevel()
    {
        if (CurrentBoard is { } board) BoardPage.Open(board, "Complete_Board");
    }
}
