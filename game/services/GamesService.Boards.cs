using System.Globalization;
using Zeza.Engine;
using Zeza.Server;

namespace Orun_Plix;

/// <summary>Which part of a board is asked for.</summary>
public enum BoardPart { Top, AroundPlayer, Friends }

// Boards and achievements.
public static partial class GamesService
{
    /// <exception cref="HttpRequestException">The board can't be reached.</exception>
    public static Task ReportScore(string board, double score, string account, string metadata = "") =>
        Post("boards/" + board, ("Account", account), ("Score", score.ToString(CultureInfo.InvariantCulture)), ("Metadata", metadata)).Answer();

    /// <summary>A page of a board, the best first, with the asking account's own entry.</summary>
    /// <exception cref="HttpRequestException">The board can't be reached.</exception>
    public static Task<ScorePage> LoadScores(string board, BoardPart part, int count, string account = "")
    {
        var which = part switch { BoardPart.AroundPlayer => "&centred", BoardPart.Friends => "&friends", _ => "" };
        return WebRequest.Get($"{At("boards", board)}?account={Uri.EscapeDataString(account)}&count={count}{which}").Answer<ScorePage>();
    }

    /// <summary>Notes how far the player has come with an achievement, in percent.</summary>
    /// <exception cref="HttpRequestException">The service can't be reached.</exception>
    public static Task ReportProgress(string achievement, double percent) =>
        Post("achievements/" + LocalUser!.Id, ("Achievement", achievement), ("Progress", percent.ToString(CultureInfo.InvariantCulture))).Answer();

    /// <summary>How far the player has come with each achievement that he has begun.</summary>
    /// <exception cref="HttpRequestException">The service can't be reached.</exception>
    public static Task<Dictionary<string, double>> LoadAchievements() =>
        WebRequest.Get(At("achievements", LocalUser!.Id)).Answer<Dictionary<string, double>>();
}
