using System.Collections.Concurrent;
using Zeza.Engine.SceneFiles;

namespace Zeza.Engine;

/// <summary>Finds scenes, templates and what else lies in the content folder, by name and by path. May be asked on any thread.</summary>
public sealed partial class ContentLibrary
{
    readonly Stage stage;
    readonly string own;
    readonly List<string> folders;
    readonly ConcurrentDictionary<string, Lazy<Template>> templates = new();
    // The hall, and the level that the player comes from or goes back to.
    readonly Lately<string, ISceneSource> lately = new(3);
    readonly ConcurrentDictionary<string, SceneReader> readers = new();
    Dictionary<string, string[]>? scenes;

    internal ContentLibrary(Stage stage)
    {
        this.stage = stage;
        own = Whole(stage.Options.ContentFolder);
        folders = [own];
    }

    /// <summary>The name of the scene that a content key leads to, such as "Levels/396/Zeza_396.scene"; a name stays itself.</summary>
    public static string NameOf(string key) => key.EndsWith(".scene", StringComparison.Ordinal) ? Path.GetFileNameWithoutExtension(key) : key;

    /// <summary>Adds a folder of the same kind, such as that of a download; what lies there is found like everything else.</summary>
    public void AddFolder(string folder)
    {
        lock (folders)
        {
            folders.Add(Whole(folder));
            scenes = null;
        }
    }

    /// <summary>Forgets a folder that was added, as when a download is deleted.</summary>
    public void RemoveFolder(string folder)
    {
        lock (folders)
        {
            folders.Remove(Whole(folder));
            scenes = null;
        }
    }

    /// <summary>Names of all scenes.</summary>
    public IReadOnlyCollection<string> SceneNames => Scenes.Keys;

    // The file's name is the scene's, so that this needs no look into any of them.
    Dictionary<string, string[]> Scenes
    {
        get
        {
            lock (folders) return scenes ??= Files(".scene").GroupBy(f => Path.GetFileNameWithoutExtension(f)).ToDictionary(g => g.Key, g => g.ToArray());
        }
    }

    IEnumerable<string> Files(string ending) =>
        folders.Where(Directory.Exists).SelectMany(f => Directory.EnumerateFiles(f, "*" + ending, SearchOption.AllDirectories).Order(StringComparer.Ordinal));

    /// <summary>Reads and checks a scene.</summary>
    /// <param name="name">Its name, or its content key, which leads to a downloaded copy if there is one.</param>
    /// <exception cref="SceneException">Something is wrong in the file.</exception>
    public ISceneSource Scene(string name)
    {
        string wanted = NameOf(name);
        if (!Scenes.TryGetValue(wanted, out string[]? copies)) throw new FileNotFoundException($"There is no scene {name}; {Faults.Expected(wanted, Scenes.Keys)}");
        string path = wanted == name ? copies[0] : Array.Find(copies, copy => !IsOwn(copy)) ?? copies[0];
        // What a download brought may be replaced while the game runs.
        return IsOwn(path) ? lately.Get(path, Read) : Read(path);

        ISceneSource Read(string file)
        {
            var reader = readers[wanted] = new SceneReader(this);
            try { return reader.ReadScene(Open(file), wanted); }
            finally { readers.TryRemove(KeyValuePair.Create(wanted, reader)); }
        }
    }

    /// <summary>How far a scene has come that is being read, from 0 to 1.</summary>
    internal float ShareRead(string name) => readers.TryGetValue(NameOf(name), out var reader) ? reader.ShareRead : 0;

    /// <summary>Whether a download has brought a copy of this scene.</summary>
    public bool IsDownloaded(string name) =>
        Scenes.TryGetValue(NameOf(name), out string[]? copies) && Array.Exists(copies, copy => !IsOwn(copy));

    // Not brought by a download.
    bool IsOwn(string file) => LiesIn(own, file);

    // Shells like to write a folder with a slash at its end.
    static string Whole(string folder) => Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder));

    static bool LiesIn(string folder, string file) => file.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal);

    /// <summary>The template in a file of the folder templates, by its path there; read once.</summary>
    /// <exception cref="SceneException">Something is wrong in the file.</exception>
    public Template Template(string path) => templates.GetOrAdd(path, p => new Lazy<Template>(() =>
    {
        var objects = ReadTemplate(p);
        return new Template(p, (scene, parent) => objects.Build(scene, parent, null).Objects[0]);
    })).Value;

    ObjectsPlan ReadTemplate(string path) =>
        new SceneReader(this).ReadTemplate(TemplateFile(path) ?? throw new FileNotFoundException($"There is no template {path}"), path).Objects;

    /// <summary>The folder that holds the file of a scene, or none.</summary>
    public string? FolderOf(string scene) => Scenes.TryGetValue(scene, out string[]? copies) ? Path.GetDirectoryName(copies[0]) : null;

    /// <summary>Where a file of the content folder or a download lies, given its path there, or none.</summary>
    public string? Find(string path) => FindFile(null, path, "", "")?.Path;

    internal bool IsDownloaded(ContentFile file) => LiesIn(Whole(stage.Downloads.Folder), file.Path);

    /// <summary>Whether a file, given by its full path, lies in the content folder or in one that was added.</summary>
    internal bool Holds(string file)
    {
        lock (folders) return folders.Exists(folder => LiesIn(folder, file));
    }

    internal ContentFile? TemplateFile(string path) => FindFile(null, path, "templates", ".template");

    /// <summary>The file that another one names: one beside it, or one of the content folder.</summary>
    internal ContentFile? FileFrom(ContentFile from, string path, string folder) => FindFile(from, path, folder, "");

    ContentFile? FindFile(ContentFile? from, string path, string folder, string ending)
    {
        string[] roots;
        lock (folders) roots = [.. folders];
        foreach (string place in Beside(from).Concat(roots.SelectMany(r => new[] { r, Path.Combine(r, folder) })))
        {
            string file = Path.GetFullPath(Path.Combine(place, path + ending));
            // A downloaded scene must not reach other files of the machine.
            if (Holds(file) && File.Exists(file)) return Open(file);
        }
        return null;
    }

    static IEnumerable<string> Beside(ContentFile? file)
    {
        for (; file is not null; file = file.IncludedBy) yield return Path.GetDirectoryName(file.Path)!;
    }

    internal ContentFile Open(string path)
    {
        lock (folders)
        {
            if (folders.Find(folder => LiesIn(folder, path)) is not { } root) return new ContentFile(path, path);
            return new ContentFile(path, Path.Combine(Path.GetFileName(root), Path.GetRelativePath(root, path)).Replace('\\', '/'));
        }
    }
}
