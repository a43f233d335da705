using System.Globalization;
using UTF;
using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>What the tools work on: the game's content, the unfinished levels in the folder "drafts" beside it, and perhaps one more folder.</summary>
internal sealed record Workshop(StageOptions Options, string? Added = null)
{
    public const string Usage = "[--lang CODE] [--content FOLDER] [--add FOLDER]";
    public static readonly string[] Names = ["lang", "content", "add"];

    public static Workshop Of(IReadOnlyDictionary<string, string> options)
    {
        var stage = new StageOptions { Headless = true, Language = options.GetValueOrDefault("lang") };
        if (options.TryGetValue("content", out string? content)) stage = stage with { ContentFolder = Path.GetFullPath(content) };
        return new Workshop(stage, options.GetValueOrDefault("add"));
    }

    /// <summary>The folder that holds content, drafts and code.</summary>
    public string Root => Path.GetFullPath(Path.Combine(Options.ContentFolder, ".."));

    public string Drafts => Path.Combine(Root, "drafts");

    /// <summary>The scenes of the levels that players get.</summary>
    public IEnumerable<string> Levels =>
        Directory.GetDirectories(Path.Combine(Options.ContentFolder, "levels")).Select(folder => Path.GetFileName(folder))
            .Where(name => name.All(char.IsAsciiDigit)).Order(StringComparer.Ordinal).Select(SceneOf);

    /// <summary>The scene that is meant by a level's number, or by its own name.</summary>
    public static string SceneOf(string level) =>
        int.TryParse(level, CultureInfo.InvariantCulture, out int number) ? UtilityClass.GetCurrentSceneName(number) : level;

    public Stage Begin(string dataFolder)
    {
        var stage = Game.Begin(Options with { DataFolder = dataFolder });
        stage.Content.AddFolder(Drafts);
        if (Added is not null) stage.Content.AddFolder(Added);
        return stage;
    }
}
