using System.Security.Cryptography;
using System.Text;

namespace Zeza.Engine;

/// <summary>Content that stays on a server until it is needed. It comes in bundles; each gets a folder of its own, and what lies there is found like all other content.</summary>
public sealed class Downloads
{
    const string ForOneRun = ".open";

    // Lies in a folder that is being deleted, for another program may hold one of its files.
    const string Leaving = ".leaving";

    readonly Stage stage;
    readonly Dictionary<string, Transfer> transfers = [];

    internal Downloads(Stage stage)
    {
        this.stage = stage;
        Folder = Path.Combine(stage.Options.DataFolder, "ContentCache");
        if (!Directory.Exists(Folder)) return;
        // Leftovers come before the folder whose name theirs begins with: it may need that name to go, too.
        foreach (string path in Directory.GetFileSystemEntries(Folder).OrderDescending(StringComparer.Ordinal))
        {
            try { TakeUp(path); }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Warn($"{path} is left lying: {e.Message}"); }
        }
    }

    // What the last run didn't complete is deleted.
    void TakeUp(string path)
    {
        if (File.Exists(path)) File.Delete(path);
        else if (Path.GetExtension(path) is Bundle.Unfinished or ForOneRun) Directory.Delete(path, recursive: true);
        else if (!Holds(path) || IsOutdated(path)) Drop(path);
        else stage.Content.AddFolder(path);
    }

    // The game's own copy has changed since.
    bool IsOutdated(string folder) => Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Any(file =>
        File.GetLastWriteTimeUtc(Path.Combine(stage.Options.ContentFolder, Path.GetRelativePath(folder, file))) > Directory.GetLastWriteTimeUtc(folder));

    /// <summary>Holds the folders of all downloaded bundles.</summary>
    public string Folder { get; }

    /// <summary>The bundles that a content key needs, by name; the game sets it.</summary>
    public Func<string, IReadOnlyList<string>> BundlesOf { get; set; } = _ => [];

    /// <summary>Where a bundle is to come from; the game sets it. Asked when a download begins, so that each keeps its server.</summary>
    public Func<string, string> Locate { get; set; } = bundle => bundle;

    /// <summary>The name of a bundle's folder: the same on every device, and safe whatever the bundle is called.</summary>
    public static string FolderOf(string bundle) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(bundle)))[..32];

    /// <summary>Whether the folder of a bundle is here.</summary>
    public bool Holds(string folder) => Path.Combine(Folder, folder) is var path && Directory.Exists(path) && !File.Exists(Path.Combine(path, Leaving));

    /// <summary>Whether nothing of a key has to be downloaded.</summary>
    public bool Has(string key) => !Missing(key).Any();

    /// <summary>Asks how much of a key has to be downloaded.</summary>
    public DownloadSize SizeOf(string key) => new([.. Missing(key).Select(bundle => WebRequest.Measure(Locate(bundle)))]);

    /// <summary>Downloads what is missing of a key.</summary>
    public Download Fetch(string key) => new([.. Missing(key).Select(Join)]);

    /// <summary>Makes what a bundle's file holds part of the content until the game ends, and gives the folder where it lies.</summary>
    /// <exception cref="InvalidDataException">The file is no bundle, or a damaged one.</exception>
    public async Task<string> Open(string file)
    {
        string folder = Path.Combine(Folder, FolderOf(file) + ForOneRun);
        stage.Content.RemoveFolder(folder);
        await stage.Await(Task.Run(() => Bundle.Unpack(file, folder)));
        stage.Content.AddFolder(folder);
        return folder;
    }

    /// <summary>Deletes the folder of a bundle, and tells whether there was one.</summary>
    public bool Delete(string folder)
    {
        string path = Path.Combine(Folder, Path.GetFileName(folder));
        if (Path.GetFileName(folder) == "" || !Holds(path)) return false;
        stage.Content.RemoveFolder(path);
        Drop(path);
        return true;
    }

    // First marked: half a download must never pass for a whole one. What can't be deleted yet goes at the next start.
    static void Drop(string folder)
    {
        File.WriteAllText(Path.Combine(folder, Leaving), "");
        try
        {
            Directory.Move(folder, folder + Bundle.Unfinished);
            Directory.Delete(folder + Bundle.Unfinished, recursive: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Info($"{folder} is deleted later: {e.Message}"); }
    }

    // A transfer's folder appears a moment before its files are part of the content.
    IEnumerable<string> Missing(string key) =>
        BundlesOf(key).Where(bundle => transfers.ContainsKey(bundle) || !Holds(FolderOf(bundle)));

    // Whoever wants a bundle that is on its way waits for the same transfer.
    Transfer Join(string bundle)
    {
        if (!transfers.TryGetValue(bundle, out var transfer))
        {
            transfer = transfers[bundle] = new Transfer(stage, Locate(bundle), Path.Combine(Folder, FolderOf(bundle)));
            transfer.Over += () => transfers.Remove(bundle);
        }
        transfer.Users++;
        return transfer;
    }
}
