using System.Text.RegularExpressions;
using Zeza.Tools;

namespace Zeza.Tests;

/// <summary>A level's folder in a place of its own, to plant mistakes in.</summary>
sealed class LevelCopy : IDisposable
{
    static readonly Workshop Plain = Workshop.Of(new Dictionary<string, string>());

    readonly string root = Directory.CreateTempSubdirectory("zeza-copy-").FullName;

    LevelCopy(string scene) => Scene = scene;

    /// <summary>The folder of the test level "Midnight".</summary>
    public static string TestContent => Path.Combine(Plain.Root, "tests", "game", "level", "content");

    public string Scene { get; }
    public string Folder => Path.Combine(root, "copy");
    public Workshop Workshop => Plain with { Added = root };

    /// <summary>What "tools new" makes, for the last level of all.</summary>
    public static LevelCopy OfStarter()
    {
        var copy = new LevelCopy("Zeza_780");
        NewLevel.Copy(Plain, 780, copy.Folder);
        return copy;
    }

    /// <param name="folder">Where the level lies, from the repository's root.</param>
    public static LevelCopy Of(string folder)
    {
        var copy = new LevelCopy("Copy");
        string from = Path.Combine(Plain.Root, folder);
        foreach (string file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            string to = Path.Combine(copy.Folder, file.EndsWith(".scene") ? "Copy.scene" : Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(to)!);
            File.Copy(file, to);
        }
        return copy;
    }

    /// <summary>Changes the first place where something is written, and tells its file and line as a fault does.</summary>
    public string Plant(string right, string wrong) => Plant(new Regex(Regex.Escape(right)), wrong);

    /// <inheritdoc cref="Plant(string, string)"/>
    public string Plant(Regex right, string wrong)
    {
        foreach (string file in Directory.GetFiles(Folder, "*", SearchOption.AllDirectories).Where(file => !file.EndsWith(".svg")).Order(StringComparer.Ordinal))
        {
            string text = File.ReadAllText(file);
            if (right.Match(text) is not { Success: true } found) continue;
            File.WriteAllText(file, right.Replace(text, wrong, 1));
            return $"{Path.GetFileName(file)}({1 + text.AsSpan(0, found.Index).Count('\n')})";
        }
        throw new ArgumentException($"Nowhere is written: {right}");
    }

    public void Dispose() => Directory.Delete(root, recursive: true);
}
