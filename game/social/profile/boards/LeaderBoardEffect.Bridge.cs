/*
 * Asks the bridge's manager for the current level's board and its friends' times, sharing the
 * isRefreshing flag with the panel's own reading.
 */
using Zeza.Engine;

namespace Orun_Plix;

// The same board where a platform's own bridge brings it.
public sealed partial class LeaderBoardEffect
{
    public LeaderboardManager? leaderboardManager;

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
        // Set only if a fetch will really start; otherwise no EndRefresh would follow, and later
        // refreshes would be turned away.
        isRefreshing = leaderboardManager is not null && CurrentBoard is not null;
        LeaderBoardFetch();
    }

    public void EndRefresh() => isRefreshing = false;
}
