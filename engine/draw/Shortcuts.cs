namespace Zeza.Engine;

/// <summary>What makes drawing quicker and leaves the picture as it is.</summary>
[Flags]
public enum Shortcut
{
    None = 0,

    /// <summary>Only what has changed since the last picture is drawn again.</summary>
    Changes = 1,

    /// <summary>What an opaque picture hides isn't drawn.</summary>
    Hidden = 2,

    /// <summary>Ready pixels are blended without the library.</summary>
    Blending = 4,

    /// <summary>All cores draw.</summary>
    Crew = 8,
}

/// <summary>Tells which shortcuts are taken: all but those that a developer has left out to find the one that spoils a picture, as by ZEZA_WITHOUT=crew,blending before the game's name.</summary>
public static class Shortcuts
{
    const string Variable = "ZEZA_WITHOUT";

    static readonly Shortcut leftOut = Read(Environment.GetEnvironmentVariable(Variable));

    internal static bool Take(Shortcut one) => (leftOut & one) == 0;

    static Shortcut Read(string? names)
    {
        if (string.IsNullOrEmpty(names)) return Shortcut.None;
        if (Enum.TryParse<Shortcut>(names, ignoreCase: true, out var some)) return some;
        Log.Error($"{Variable} knows {string.Join(", ", Enum.GetNames<Shortcut>()[1..]).ToLowerInvariant()}, but not {names}");
        return Shortcut.None;
    }
}
