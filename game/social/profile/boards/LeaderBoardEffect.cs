using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Reports the best time of a level that has a board of its own, and shows that board and the times of friends.</summary>
public sealed partial class LeaderBoardEffect : Component
{
    const int FriendsPlaces = 10;
    const float WaitingSeconds = 3;

    public required Label LevelNumberText;

    /// <summary>The player's own row comes first. Below it the board stands as it is, so that who is among the best is seen there too.</summary>
    public List<ScoreRow> scoreBoardObjects = [];
    public List<ScoreRow> scoreBoardObjectsFriends = [];

    /// <summary>The player's place once more, where it doesn't scroll away.</summary>
    public required ScoreRow Summary;
    public required SceneObject LoadingThrobber;

    /// <summary>The board whose first place <see cref="LoadTop1LeaderboardScore"/> tells.</summary>
    public string leaderboardID = UtilityData.allLeaderBoard[0];

    List<BoardEntry> best = [], friends = [];
    bool isRefreshing;

    /// <summary>None for a level that has no board of its own.</summary>
    public static string? CurrentBoard => LevelBoard.OfLevel?.Id;

    public bool CanShowLeaderBoard => best.Count > 0;

    static DataManager Manager => DataManager.Instance;

    protected override void OnDisabled() => UtilityData.LEVEL_SKIPED = 0;

    /// <summary>Called once the level's best time is saved.</summary>
    public void LoadLeaderBoardData()
    {
        var game = Manager.gameData;
        LevelNumberText.Text = $"{UtilityClass.GetCurrentLevelNumber((int)game.CurrentLevelCategory, game.CurrentLevel)}";
        Report(LevelBoard.OfLevel, LevelBoard.SecondsToReport, async () =>
        {
            await LoadTopInLeaderboardScores(LevelBoard.OfLevel, UtilityData.LEADERBOARD_FETCH_DATA_PEOPLE);
            if (this != null && CanShowLeaderBoard) Manager.LeaderBoardDataFetched.Raise(true);
        });
    }

    void Report(LevelBoard? board, int seconds, Func<Task> then)
    {
        if (board is not null) Log.Watch(Send(), "Failed to report score");

        async Task Send()
        {
            if (await board.Report(seconds) && this != null) await then();
        }
    }

    public void Refresh()
    {
        if (!isRefreshing) Log.Watch(LoadTopInLeaderboardScores(LevelBoard.OfLevel, UtilityData.LEADERBOARD_FETCH_DATA_PEOPLE), "Reading a board");
        ShowLoadingThrobber();
    }

    void ShowLoadingThrobber()
    {
        LoadingThrobber.Show();
        After(WaitingSeconds, LoadingThrobber.Hide);
    }

    async Task LoadTopInLeaderboardScores(LevelBoard? board, int places)
    {
        isRefreshing = true;
        var times = await Load(board, BoardPart.Top, places);
        isRefreshing = false;
        if (times is null) return;
        if (times.Own is { } own) UpdateRank(own);
        ShowBest(times.Entries);
        LoadTop10FriendsLeaderboardScores();
    }

    public void LoadTop10FriendsLeaderboardScores()
    {
        Log.Watch(Read(), "Reading a board");

        async Task Read()
        {
            if (await Load(LevelBoard.OfLevel, BoardPart.Friends, FriendsPlaces) is { } times) ShowFriends(times.Entries);
        }
    }

    /// <summary>Tells the log who comes first.</summary>
    public void LoadTop1LeaderboardScore()
    {
        Log.Watch(Read(), "Reading a board");

        async Task Read()
        {
            if (await Load(LevelBoard.Named(leaderboardID), BoardPart.Top, 1) is { Entries: [var first, ..] })
                Log.Info($"Rank: {first.Rank}, Player: {first.Name}, Score: {first.Time}");
        }
    }

    // None when it failed, or when the page is gone: what is shown stays.
    async Task<BoardTimes?> Load(LevelBoard? board, BoardPart part, int places)
    {
        if (board is not { IsSignedIn: true }) return null;
        var times = await board.Read(part, places);
        return this == null ? null : times;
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

    public void ShowFriends(List<BoardEntry> entries) => Fill(scoreBoardObjectsFriends, friends = entries);

    /// <summary>Fills the rows anew with what was loaded, and tells the page that there is something to see.</summary>
    public void PlayerObj()
    {
        ShowBest(best);
        if (CanShowLeaderBoard) Manager.LeaderBoardDataFetched.Raise(true);
    }

    public void FriendsObj() => ShowFriends(friends);

    void Fill(List<ScoreRow> rows, IEnumerable<BoardEntry> entries)
    {
        var fair = entries.Where(entry => LevelBoard.Counts(entry.Time)).ToList();
        foreach (var (index, row) in rows.Index()) row.Show(fair.ElementAtOrDefault(index));
        Arrange();
    }

    public void ShowLeaderBoardCurrentLevel()
    {
        if (CurrentBoard is { } board) BoardPage.Open(board, "Complete_Board");
    }
}
