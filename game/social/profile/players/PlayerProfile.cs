using System.Globalization;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>A player as the player server shows him to others. His places are empty when he hides them.</summary>
public sealed record PlayerProfile(
    string Id, string Name = "", int Face = 0, string Account = "", int Stars = 0, int Levels = 0,
    string Country = "", string State = "", string City = "", int Rank = 0)
{
    public const string Nobody = "Player does not exist";

    const int MostInList = 2000, LongestId = 128;

    /// <summary>How many fields count in a record of a player near by, and in one of a player who was searched by name.</summary>
    public const int NearBy = 9, ByName = 7;

    public int Admin { get; init; }

    /// <summary>The request by which he asks to be the player's friend, in the list of those.</summary>
    public string RequestID { get; init; } = "";

    public Image Portrait => ZezaUserProfileImages.GetUserProfileImages(Face);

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

    /// <summary>Servers choose ids as they like. In a path or a file's name goes <see cref="Zeza.Server.PathName.OfPlayer"/>.</summary>
    public static bool IsId(string text) => text.Length is > 0 and <= LongestId && !PlayerDatabase.IsPage(text);

    /// <summary>His country (1), state (2) or city (3); nothing for any other scope.</summary>
    public string PlaceOf(int scope) => scope switch { 1 => Country, 2 => State, 3 => City, _ => "" };

    /// <summary>The same place as the reader calls it.</summary>
    public string PlaceCalled(int scope) => scope == 1 ? ZezaWorldFlags.Called(Country) : PlaceOf(scope);

    /// <summary>Asks for one player; none if nobody has this id. Of a record that makes no sense only the id counts.</summary>
    /// <exception cref="HttpRequestException">The server didn't tell.</exception>
    public static async Task<PlayerProfile?> Fetch(string id)
    {
        string answer = await PlayerDatabase.GetPlayer(id).Answer();
        if (answer == Nobody) return null;
        if (PlayerDatabase.IsPage(answer)) throw new HttpRequestException("the answer is a page");
        return PlayerDatabase.Fields(answer) is [_, _, _, _, _, _, var admin, .. var places] fields && Read([id, .. fields[1..]]) is { } player
            ? player with { Admin = Number(admin) ?? 0, Country = places.FirstOrDefault("") }
            : new PlayerProfile(id);
    }

    /// <summary>The player's friends. Whoever has an id, a name and a face is one, whatever else is missing.</summary>
    public static List<PlayerProfile> ReadFriends(string answer) => ReadAll(answer, fields =>
    {
        if (fields is not [var id, var name, var face, .. var more] || !IsId(id)) return null;
        if (Number(face) is null) Log.Warn("Invalid AvatarID: " + WrittenByOthers.Name(face));
        string[] rest = [.. more, .. Enumerable.Repeat("", NearBy)];
        return new(id, WrittenByOthers.Name(name), Number(face) ?? 0, rest[0], Number(rest[1]) ?? 0, Number(rest[2]) ?? 0, rest[3], rest[4], rest[5]);
    });

    /// <summary>The players of a search. What is no such record is left out.</summary>
    /// <param name="fewest">How many fields a record has at least, of <see cref="NearBy"/>.</param>
    public static List<PlayerProfile> ReadFound(string answer, int fewest) => ReadAll(answer, fields =>
        fields.Length >= fewest && Read(fields) is { } player
            ? player with { Country = fields[6], State = fields.ElementAtOrDefault(7) ?? "", City = fields.ElementAtOrDefault(8) ?? "" } : null);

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
