using System.Globalization;
using System.Text.Json.Serialization;

namespace Zeza.Server;

/// <summary>Where a caller is, as the location service tells it.</summary>
public sealed record Place(
    [property: JsonPropertyName("country")] string Country,
    [property: JsonPropertyName("regionName")] string Region,
    [property: JsonPropertyName("city")] string City)
{
    static readonly Place Unknown = new("", "", "");

    /// <summary>The country of the machine's region setting, and the city that gives its time zone the name. A machine without a region tells nothing.</summary>
    public static Place OfThisMachine()
    {
        var region = RegionInfo.CurrentRegion;
        if (region.TwoLetterISORegionName is "IV" or "") return Unknown;
        var city = CityOf(TimeZoneInfo.Local.Id, region.TwoLetterISORegionName);
        return new(region.EnglishName, city, city);
    }

    /// <summary>The city that gives a time zone its name; empty for one without.</summary>
    /// <param name="region">Two letters. Countries share a zone on Windows, and each has a city of its own in it.</param>
    public static string CityOf(string zone, string region)
    {
        if (TimeZoneInfo.TryConvertWindowsIdToIanaId(zone, region, out var known)) zone = known;
        return zone.Contains('/') && !zone.StartsWith("Etc/") ? zone[(zone.LastIndexOf('/') + 1)..].Replace('_', ' ') : "";
    }
}
