namespace Orun_Plix;

/// <summary>The bridge to a platform's own boards. A desktop has none, so nothing answers.</summary>
public static class GameCenterNative
{
    public static void FetchLeaderboardScores(string board, int most) { }
    public static void FetchFriendsLeaderboardScores(string board, int most) { }
    public static void FetchCurrentUserScore(string board) { }
}
