/*
 * Passes questions about a board to GameCenterNative and takes the answers as JSON text in the
 * methods whose names begin with On. The best places go to the panel while the congratulation page
 * is open, otherwise to the card in the level; friends' places go to the panel alone. When the
 * panel has got a list that isn't empty, the player's own score is asked for next.
 */
using System.Text.Json;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Asks a platform's own boards, and hands their answers to the panel at a level's end or to the card in a level.</summary>
public sealed class LeaderboardManager : Component
{
    public const int Places = 10;

    // Its value is in whole seconds.
    sealed record LeaderboardEntry(int Rank, long Value, string? UserName)
    {
        /// <summary>
        /// The boards' other code counts in milliseconds, so 75 seconds become 75000; a missing
        /// name becomes an empty one.
        /// </summary>
        public BoardEntry InMilliseconds => new(Rank, UserName ?? "", Value * 1000d);
    }

    public LeaderBoardEffect? leaderboardEffect;
    public TopPlayers? getTopInLeaderBoard;

    int topcount;

    public bool CanShowLeaderBoard => topcount > 0;

    LeaderBoardEffect? Panel => CongratulationPage.isInCongratulationPage ? leaderboardEffect : null;

    public void FetchLeaderboard(string board, int topN) => GameCenterNative.FetchLeaderboardScores(board, topN);
    public void FetchLeaderboardFriends(string board, int topN) => GameCenterNative.FetchFriendsLeaderboardScores(board, topN);
    public void FetchCurrentUserScore(string board) => GameCenterNative.FetchCurrentUserScore(board);

    public void OnTopLeaderboardScoresLoaded(string json)
    {
        // Comes before the reading, so that an answer that can't be read ends the refresh too.
        Panel?.EndRefresh();
        // An unreadable answer leaves topcount, and with it CanShowLeaderBoard, as the last
        // readable one set it.
        if (ReadList(json) is not { } entries) return;
        topcount = entries.Count;
        if (Panel is not { } panel)
        {
            if (topcount > 0) getTopInLeaderBoard?.UpdateLeaderBoard(entries);
            return;
        }
        // An empty list is still handed to the panel, but it raises no event and asks for no own
        // score.
        panel.ShowBest(entries);
        if (topcount == 0) return;
        DataManager.Instance.LeaderBoardDataFetched.Raise(true);
        if (LeaderBoardEffect.CurrentBoard is { } board) FetchCurrentUserScore(board);
    }

    public void OnFriendsLeaderboardScoresLoaded(string json)
    {
        if (ReadList(json) is { } entries) Panel?.ShowFriends(entries);
    }

    public void OnCurrentUserScoreLoaded(string json)
    {
        if (Read<LeaderboardEntry>(json) is not { } entry) return;
        // Of the answer only rank and name are kept: the time is the best one known here for the
        // current level, in seconds until InMilliseconds converts it.
        int best = UtilityClass.GetBestTimeCompletion(DataManager.Instance.gameData.CurrentLevel);
        leaderboardEffect?.UpdateRank((entry with { Value = best }).InMilliseconds);
    }

    public void OnLeaderboardLoadFailed(string error)
    {
        leaderboardEffect?.EndRefresh();
        Log.Error("Failed to load leaderboard scores: " + error);
    }

    /// <summary>
    /// Null elements in the list are dropped by OfType, so the count covers real entries only.
    /// </summary>
    static List<BoardEntry>? ReadList(string json) =>
        Read<List<LeaderboardEntry?>>(json)?.OfType<LeaderboardEntry>().Select(entry => entry.InMilliseconds).ToList();

    static T? Read<T>(string json) where T : class
    {
        try { return JsonSerializer.Deserialize<T>(json, JsonSerializerOptions.Web); }
        catch (JsonException e)
        {
            Log.Warn("A board's answer can't be read: " + e.Message);
            return null;
        }
    }
}
