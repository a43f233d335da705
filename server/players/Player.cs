using System.Data.Common;

namespace Zeza.Server;

/// <summary>A player as the database knows him.</summary>
public sealed record Player(
    string Id, string Name, int Avatar, string Account, int Stars, int Levels,
    string Country, string State, string City, bool ShowsCountry, int Admin)
{
    public static Player Read(DbDataReader row) => new(
        row.GetString(0), row.GetString(1), row.GetInt32(2), row.GetString(3), row.GetInt32(4), row.GetInt32(5),
        row.GetString(6), row.GetString(7), row.GetString(8), row.GetInt32(9) != 0, row.GetInt32(10));

    /// <summary>The player as <paramref name="viewer"/> may see him: without places when he hides them from others.</summary>
    public Player SeenBy(string viewer) =>
        ShowsCountry || Id == viewer ? this : this with { Country = "", State = "", City = "" };

    public string ListRecord() => Records.Of(Id, Name, Avatar, Account, Stars, Levels, Country, State, City);

    public string RankRecord(long rank) => Records.Of(Id, Name, Avatar, Account, Stars, Levels, rank, Country, State, City);
}
