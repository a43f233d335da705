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

    /// <summary>None for a level that has no board of its own.</summary>
    public static string? CurrentBoard => UtilityData.allLeaderBoard.ElementAtOrDefault(Game.CurrentLevel - 1) is { Length: > 0 } id ? id : null;

    public bool CanShowLeaderBoard => best.Count > 0;

    // Times of a minute or less count as unfair.
    static bool Counts(double milliseconds) => milliseconds > UtilityData.LEADERBOARD_REPORT_RESTRICT_VALUE;

    /// <summary>A level that was skipped has no time, and gets one of 15 to 20 minutes.</summary>
    public static int SecondsToReport =>
        UtilityData.LEVEL_SKIPED == 1 ? Random.Shared.Next(15 * 60, 20 * 60) : UtilityClass.GetBestTimeCompletion(Game.CurrentLevel);

    protected override void OnShown() => Listen(Manager.SignInCompleted, LoadLeaderBoardData);

    protected override void OnHidden() => UtilityData.LEVEL_SKIPED = 0;

    /// <summary>Called once the level's best time is saved.</summary>
    public void LoadLeaderBoardData()
    {
        int level = UtilityClass.ReturnCurrentLevelFromCatagory(Game), time = SecondsToReport * 1000;
        LevelNumberText.Text = $"{level}";
        if (CurrentBoard is { } board && GamesService.LocalUser is { } player && Counts(time)) Log.Watch(Report(), "Failed to report score");

        async Task Report()
        {
            await GamesService.ReportScore(board, time, player.Id);
            if (this != null) await LoadTopInLeaderboardScores();
            if (this != null && CanShowLeaderBoard) Manager.LeaderBoardDataFetched.Raise(true);
        }
    }

    public void Refresh()
    {
        if (!isRefreshing) Log.Watch(LoadTopInLeaderboardScores(), "Reading a board");
    }

    async Task LoadTopInLeaderboardScores()
    {
        isRefreshing = true;
        var page = await Load(BoardPart.Top, UtilityData.LEADERBOARD_FETCH_DATA_PEOPLE);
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
            if (await Load(BoardPart.Friends, FriendsPlaces) is { } page) ShowFriends([.. page.Scores.Select(BoardEntry.Of)]);
        }
    }

    // None when it failed, or when the page is gone: what is shown stays.
    async Task<Zeza.Server.ScorePage?> Load(BoardPart part, int count)
    {
        if (CurrentBoard is not { } board || GamesService.LocalUser is not { } player) return null;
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
