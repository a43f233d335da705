namespace Zeza.Engine;

/// <summary>Where a run of the game finds its content and keeps its data.</summary>
public sealed record StageOptions
{
    /// <summary>The folder of scenes, drawings, sounds and texts.</summary>
    public string ContentFolder { get; init; } = FindContent();

    /// <summary>The folder of the player's own files; two of them are two players.</summary>
    public string DataFolder { get; init; } = OfUser(Device.AppName);

    /// <summary>The folder of finished drawings, which all players share; they are made anew when they are missing.</summary>
    public string CacheFolder { get; init; } = OfUser(Path.Combine(Device.AppName, "drawings"));

    /// <summary>No window, no sound device, no real time.</summary>
    public bool Headless { get; init; }

    /// <summary>Nothing that this run writes reaches the data folder; only it knows of it.</summary>
    public bool Forgets { get; init; }

    /// <summary>The language asked for at the start, such as "ja" or "pt-BR", or none.</summary>
    public string? Language { get; init; }

    /// <summary>The name of the account to sign in with at the start, or none.</summary>
    public string? Account { get; init; }

    /// <summary>What stood behind the program's name, links among it.</summary>
    public IReadOnlyList<string> Arguments { get; init; } = [];

    /// <summary>A folder among those where the user's programs keep their data. Whoever writes there makes it, if he can.</summary>
    public static string OfUser(string folder) =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), folder);

    // Run from its source the program reads the repository's own folder, so that nothing is copied at each build;
    // a published one has the folder beside it.
    static string FindContent()
    {
        for (var above = new DirectoryInfo(AppContext.BaseDirectory); above is not null; above = above.Parent)
            if (File.Exists(Path.Combine(above.FullName, $"{Device.AppName}.slnx"))) return Path.Combine(above.FullName, "content");
        return Path.Combine(AppContext.BaseDirectory, "content");
    }
}
