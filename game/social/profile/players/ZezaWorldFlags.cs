using System.Globalization;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The flag and the name of each country, by its English name.</summary>
public static class ZezaWorldFlags
{
    // Location services and systems don't agree on these.
    static readonly (string Region, string[] Names)[] spellings =
    [
        ("NL", ["Netherlands", "The Netherlands"]),
        ("CZ", ["Czech Republic", "Czechia"]),
        ("TR", ["Turkey", "Türkiye"]),
        ("CV", ["Cabo Verde", "Capo Verde"]),
        ("CG", ["Congo", "Congo Republic", "Republic of the Congo"]),
        ("PS", ["Palestine", "Palestinian Territory"]),
        ("CD", ["Democratic Republic of the Congo", "DR Congo"]),
        ("CW", ["Curacao", "Curaçao"]),
        ("TL", ["Timor Leste", "Timor-Leste"]),
        ("FM", ["Micronesia", "Federated States of Micronesia"]),
    ];

    static readonly Lazy<Dictionary<string, string>> regions = new(ListRegions);

    /// <summary>A plain flag for a country that isn't known.</summary>
    public static Image GetWorldFlag(string countryName) =>
        Pieces.Load("social/flags.svg#flag-" + regions.Value.GetValueOrDefault(countryName, "none"));

    /// <summary>A country in the player's language; its own English name, if it isn't known.</summary>
    public static string Called(string countryName)
    {
        if (!regions.Value.TryGetValue(countryName, out var region)) return countryName;
        try { return new RegionInfo($"{LocalizationManager.Spoken.Tag()}-{region}").NativeName; }
        catch (ArgumentException) { return countryName; } // an older system knows only usual pairs of language and country
    }

    /// <summary>Lists the system's regions in the background, so that no page has to wait for them.</summary>
    public static void Prepare() => Task.Run(() => regions.Value);

    static Dictionary<string, string> ListRegions()
    {
        var known = new Dictionary<string, string>();
        // Where a system knows no regions, its only culture has no name.
        foreach (var region in CultureInfo.GetCultures(CultureTypes.SpecificCultures).Where(culture => culture.Name != "").Select(culture => new RegionInfo(culture.Name)))
            if (region.TwoLetterISORegionName is [_, _] code) known[region.EnglishName] = code;
        foreach (var (region, names) in spellings)
            foreach (string name in names) known[name] = region;
        return known;
    }
}
