using System.Globalization;
using System.Text.Json.Serialization;

namespace Zeza.Server;

/// <summary>Where a caller is, as the location service tells it.</summary>
public sealed record Place(
    [property: JsonPropertyName("country")] string Country,
    [property: JsonPropertyName("regionName")] string Region,
    [property: JsonPropertyName("city")] string City)
{
    // The place whose clock is the one of a machine without a region.
    static readonly Place Greenwich = new("United Kingdom", "England", "London");

    /// <summary>The country of the machine's region setting, and the city that gives its time zone the name.</summary>
    public static Place OfThisMachine()
    {
        var zone = TimeZoneInfo.Local.Id;
        if (TimeZoneInfo.TryConvertWindowsIdToIanaId(zone, out var known)) zone = known;
        var city = zone.Contains('/') && !zone.StartsWith("Etc/") ? zone[(zone.LastIndexOf('/') + 1)..].Replace('_', ' ') : "";
        var region = RegionInfo.CurrentRegion;
        if (region.TwoLetterISORegionName is "IV" or "") return Greenwich;
        return new(region.EnglishName, city, city);
    }
}
