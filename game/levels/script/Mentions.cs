namespace Zeza_Common;

/// <summary>What the tables of a script or of a level's hints speak of, so that it can be held against the scene before anything is played.</summary>
public sealed class Mentions
{
    readonly List<(string What, Func<object?> Find)> needs = [];

    /// <summary>The keys that the tables keep.</summary>
    public HashSet<string> Saves { get; } = [];

    /// <summary>The keys that something depends on.</summary>
    public HashSet<string> Reads { get; } = [];

    /// <summary>The steps that the script does by itself, without the scene's calling them.</summary>
    public HashSet<string> Calls { get; } = [];

    /// <summary>The pieces that the script gives to the player.</summary>
    public HashSet<(int Item, int Piece)> Gives { get; } = [];

    /// <summary>The solvings for which the hints know a help.</summary>
    public HashSet<int> Solvings { get; } = [];

    /// <summary>How far the script itself moves the progress bar.</summary>
    public int ProgressSteps { get; internal set; }

    public bool EndsLevel { get; internal set; }

    /// <summary>Notes something that the level must have, and how it is looked for.</summary>
    internal void Need(string what, Func<object?> find) => needs.Add((what, find));

    internal IEnumerable<string> Missing() => needs.Where(need => need.Find() is null).Select(need => $"the level has no {need.What}").Distinct();
}
