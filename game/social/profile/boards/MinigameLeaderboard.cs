using System.Text.Json;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>A mini game's board of points, each score with the player's face and country.</summary>
public sealed class MinigameLeaderboard : Component
{
    public const string TileMatchBoard = "points_tile_match";
    const int Places = 250, TrialScore = 500;

    public sealed record ScoreMetadata(int PlayerAvatar, string Country);

    public List<Zeza.Server.Score> top3Players = [], remainingPlayers = [];

    /// <exception cref="HttpRequestException">The board can't be reached.</exception>
    /// <exception cref="InvalidOperationException">Nobody is signed in.</exception>
    public static async Task AddScoreWithMetadata(string leaderboardId, int score)
    {
        var user = DataManager.Instance.userData;
        var account = AccountService.Player ?? throw new InvalidOperationException("nobody is signed in");
        // Who was a guest when he first looked at a board has a number for a name there, and who has changed his name the earlier one.
        if (user.PlayerUserName != account.Name) await AccountService.Rename(user.PlayerUserName);
        var metadata = new ScoreMetadata(user.PlayerUserImage, user.PlayerCountryVisibility == 1 ? user.PlayerCountry : "");
        await GamesService.ReportScore(leaderboardId, score, account.Id, JsonSerializer.Serialize(metadata, JsonSerializerOptions.Web));
    }

    /// <summary>A board that is empty or can't be read leaves both lists as they are.</summary>
    public async Task LoadAndSeparateLeaderboard(string leaderboardId)
    {
        try
        {
            var scores = (await GamesService.LoadScores(leaderboardId, BoardPart.Top, Places)).Scores;
            if (scores.Count == 0)
            {
                Log.Info("No scores found in the leaderboard.");
                return;
            }
            (top3Players, remainingPlayers) = ([.. scores.Take(3)], [.. scores.Skip(3)]);
            Tell("Top 3 Players:", top3Players);
            Tell("Remaining Players:", remainingPlayers);
        }
        catch (HttpRequestException e) { Log.Error("Error loading leaderboard: " + e.Message); }
    }

    static void Tell(string heading, List<Zeza.Server.Score> scores)
    {
        Log.Info(heading);
        foreach (var score in scores) Log.Info($"Rank: {score.Rank}, Player: {score.Id}, Score: {score.Value} {GetScoreMetadata(score.Metadata)}");
    }

    public static ScoreMetadata? GetScoreMetadata(string metadata)
    {
        try { return metadata == "" ? null : JsonSerializer.Deserialize<ScoreMetadata>(metadata, JsonSerializerOptions.Web); }
        catch (JsonException e)
        {
            Log.Error("Error parsing metadata: " + e.Message);
            return null;
        }
    }

    public void OnSubmitScoreButton() => Log.Watch(AddScoreWithMetadata(TileMatchBoard, TrialScore), "Posting a score");
    public void Load() => Log.Watch(LoadAndSeparateLeaderboard(TileMatchBoard), "Reading a board");
}
