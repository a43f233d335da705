/*
 * Reports a time to a level's board, then has LeaderboardManager ask for the best places and the
 * friends' places on the current board. Their answers come back through that manager, not as
 * results of these calls. A refresh is marked by isRefreshing until the manager calls EndRefresh.
 */
using Zeza.Engine;

namespace Orun_Plix;

// The same board where a platform's own bridge brings it.
public sealed partial class LeaderBoardEffect
{
    public LeaderboardManager? leaderboardManager;

    public void LoadOurScoreIOS(int level) => ReportAndFetch(level, UTF.UtilityClass.GetBestTimeCompletion(level));
    public void LoadOurScoreSkipedIOS(int level) => ReportAndFetch(level, LevelBoard.SkippedSeconds);

    /// <summary>
    /// The fetch is handed over as what follows the report. Level 0 or less counts as level 1 when
    /// the board is chosen.
    /// </summary>
    void ReportAndFetch(int level, int seconds) => Report(LevelBoard.OfLevelNumber(Math.Max(level, 1)), seconds, () =>
    {
        LeaderBoardFetch();
        return Task.CompletedTask;
    });

    public void GetUserRankIOS(string board)
    {
        Log.Watch(Read(), "Reading a board");

        async Task Read()
        {
            // One place is enough, since only the player's own entry is used; without one the rank
            // stays as it is.
            if (await Load(LevelBoard.Named(board), BoardPart.Top, 1) is { Own: { } own }) UpdateRank(own);
        }
    }

    public void LoadTopInLeaderboardScoresIOS(string board, int places) =>
        Log.Watch(LoadTopInLeaderboardScores(LevelBoard.Named(board), places), "Reading a board");

    public void LoadTop10FriendsLeaderboardScoresIOS() => LoadTop10FriendsLeaderboardScores();

    public void LeaderBoardFetch()
    {
        if (leaderboardManager is null) Log.Error("LeaderboardManager not found in the scene.");
        if (leaderboardManager is null || CurrentBoard is not { } board) return;
        leaderboardManager.FetchLeaderboard(board, LeaderboardManager.Places);
        leaderboardManager.FetchLeaderboardFriends(board, LeaderboardManager.Places);
    }

    public void LeaderBoardFetchRefresh()
    {
        if (isRefreshing) return;
        // Marked only if there is a manager and a board to ask, and before the fetch, so that an
        // EndRefresh during the call isn't overwritten.
        isRefreshing = leaderboardManager is not null && CurrentBoard is not null;
        LeaderBoardFetch();
    }

    public void EndRefresh() => isRefreshing = false;
}
