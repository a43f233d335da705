using System.Security.Cryptography;
using System.Text;

namespace Orun_Plix;

/// <summary>Marks the copy of a record as the player's own: only his devices know the secret, and no server does.</summary>
static class Seal
{
    const string Mark = ",\"seal\":\"", End = "\"}";

    /// <param name="name">That of the saved game: no copy stands in for another.</param>
    public static string Put(string json, string name) => json[..^1] + Mark + Of(json, name) + End;

    public static bool IsGood(string text, string name)
    {
        int place = text.LastIndexOf(Mark, StringComparison.Ordinal);
        return place > 0 && text[place..] == Mark + Of(text[..place] + "}", name) + End;
    }

    static string Of(string json, string name) => Convert.ToHexString(HMACSHA256.HashData(
        Encoding.UTF8.GetBytes(GamesService.Secret), Encoding.UTF8.GetBytes($"{GamesService.LocalUser?.Id}\n{name}\n{json}")));
}
