namespace Zeza.Server;

/// <summary>How far a list of players reaches: 0 the world, 1 a country, 2 a state, 3 a city.</summary>
sealed record Scope(int Reach, string Country, string State, string City)
{
    /// <summary>The scope as statements ask for it.</summary>
    public (string, object?)[] Values => [("@scope", Reach), ("@country", Country), ("@state", State), ("@city", City)];

    /// <summary>The scope of a search, or nothing when there is no such scope or the place for it is missing.</summary>
    public static Scope? OfSearch(Form form) => Read(form, form.Number("SearchIndex"));

    /// <summary>The scope of a rank list, and whether it holds the player's friends only.</summary>
    public static (Scope? Scope, bool Friends) OfRank(Form form) =>
        form.Text("SearchBy", 3) is [>= '0' and <= '3', '0' or '1'] code ? (Read(form, code[0] - '0'), code[1] == '1') : default;

    static Scope? Read(Form form, int reach)
    {
        var scope = new Scope(reach,
            Profiles.Place(form, "PlayerCountry"), Profiles.Place(form, "PlayerState"), Profiles.Place(form, "PlayerCity"));
        var known = reach switch
        {
            0 => true,
            1 => scope.Country != "",
            2 => scope is { Country: not "", State: not "" },
            3 => scope is { Country: not "", State: not "", City: not "" },
            _ => false,
        };
        return known ? scope : null;
    }
}
