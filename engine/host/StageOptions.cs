namespace Zeza.Engine;

/// <summary>Where a run of the game finds its content and keeps its data.</summary>
public sealed record StageOptions
{
    /// <summary>The folder of scenes, drawings, sounds and texts.</summary>
    public string ContentFolder { get; init; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>The folder of the player's own files; two of them are two players.</summary>
    public string DataFolder { get; init; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Zeza");

    /// <summary>No window, no sound device, no real time.</summary>
    public bool Headless { get; init; }

    /// <summary>What stood behind the program's name, links among it.</summary>
    public IReadOnlyList<string> Arguments { get; init; } = [];
}
