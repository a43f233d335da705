using System.Globalization;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>A player as the player server shows him to others. His places are empty when he hides them.</summary>
public sealed record PlayerProfile(
    string Id, string Name = "", int Face = 0, string Account = "", int Stars = 0, int Levels = 0,
    string Country = "", string State = "", string City = "", int Rank = 0)
{
    public const string Nobody = "Player does not exist";

    const int MostInList = 2000;

    public int Admin { get; init; }

    /// <summary>The request by which he asks to be the player's friend, in the list of those.</summary>
    public string RequestID { get; init; } = "";

    public Zeza.Engine.Image Portrait => ZezaUserProfileImages.GetUserProfileImages(Face);

    /// <summary>The one who plays here.</summary>
    public static PlayerProfile Own
    {
        get
        {
            var user = DataManager.Instance.userData;
            return new(user.PlayerID, user.PlayerUserName, user.PlayerUserImage, user.PlayerUserID, user.PlayerStarCount,
                user.PlayerLevelCount, user.PlayerCountry, user.PlayerState, user.PlayerCity);
        }
    }

    /// <summary>Only such a text may go into a path or a file's name.</summary>
    public static bool IsId(string text) => text.Length is > 0 and <= 20 && text.All(char.IsAsciiDigit);

    /// <summary>His country (1), state (2) or city (3); nothing for any other scope.</summary>
    public string PlaceOf(int scope) => scope switch { 1 => Country, 2 => State, 3 => City, _ => "" };

    /// <summary>The same place as the reader calls it.</summary>
    public string PlaceCalled(int scope) => scope == 1 ? ZezaWorldFlags.Called(Country) : PlaceOf(scope);

    /// <summary>Asks for one player; none if nobody has this id.</summary>
    /// <exception cref="HttpRequestException">The server didn't tell.</exception>
    public static async Task<PlayerProfile?> Fetch(string id)
    {
        string answer = await PlayerDatabase.GetPlayer(id).Answer();
        if (answer == Nobody) return null;
        return PlayerDatabase.Fields(answer) is [_, _, _, _, _, _, var admin, .. var places] fields && Read([id, .. fields[1..]]) is { } player
            ? player with { Admin = Number(admin) ?? 0, Country = places.FirstOrDefault("") }
            : throw new HttpRequestException("the answer is no player");
    }

    /// <summary>The players of a list of friends or found players. What is no such record is left out.</summary>
    public static List<PlayerProfile> ReadList(string answer) => ReadAll(answer, fields =>
        fields is [_, _, _, _, _, _, var country, var state, var city, ..] && Read(fields) is { } player
            ? player with { Country = country, State = state, City = city } : null);

    public static List<PlayerProfile> ReadRanks(string answer) => ReadAll(answer, fields =>
        fields is [_, _, _, _, _, _, var place, var country, var state, var city, ..] && Number(place) is { } rank && Read(fields) is { } player
            ? player with { Rank = rank, Country = country, State = state, City = city } : null);

    public static int? Number(string text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : null;

    static List<PlayerProfile> ReadAll(string answer, Func<string[], PlayerProfile?> read) =>
        [.. PlayerDatabase.Records(answer).Take(MostInList).Select(PlayerDatabase.Fields).Select(read).OfType<PlayerProfile>().DistinctBy(player => player.Id)];

    // The six fields with which every kind of record begins.
    static PlayerProfile? Read(string[] fields) =>
        IsId(fields[0]) && (Number(fields[2]), Number(fields[4]), Number(fields[5])) is ({ } face, { } stars, { } levels)
            ? new(fields[0], WrittenByOthers.Name(fields[1]), face, fields[3], stars, levels) : null;
}
