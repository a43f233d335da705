using System.Globalization;
using System.Text.Json.Serialization;
using Zeza.Engine;
using Zeza.Server;

namespace Orun_Plix;

/// <summary>A saved game as it was when it was opened; one that was never written is empty.</summary>
public sealed record SavedGame(long Version, long Played, string Data, DateTime? Written = null)
{
    /// <summary>Whose it is, whoever has signed in since.</summary>
    [JsonIgnore] public Account Owner { get; init; } = null!;
}

// The player's saved games, which follow his account to every device.
public static partial class GamesService
{
    const int LongestSave = 1 << 20; // several times as much as a player's record can grow to

    /// <exception cref="HttpRequestException">It can't be opened now.</exception>
    public static Task<SavedGame> Open(string name) => Open(LocalUser!, name);

    /// <summary>The same for an account that isn't signed in.</summary>
    public static async Task<SavedGame> Open(Account account, string name) =>
        await WebRequest.Get(At("saves", account.Id, name), longest: LongestSave).Answer<SavedGame>() with { Owner = account };

    /// <summary>Writes a saved game; false when another device, on which was played for longer, has written since it was opened.</summary>
    /// <param name="played">The seconds played in all.</param>
    /// <exception cref="HttpRequestException">It can't be written now.</exception>
    public static async Task<bool> Commit(string name, SavedGame opened, string data, long played)
    {
        var query = string.Create(CultureInfo.InvariantCulture, $"?version={opened.Version}&played={played}");
        var request = await WebRequest.Put(At("saves", opened.Owner.Id, name) + query, data);
        if (request.Status == 409) return false;
        await request.Answer();
        return true;
    }
}
