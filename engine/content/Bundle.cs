using System.IO.Compression;

namespace Zeza.Engine;

/// <summary>Files that travel together in one: a download, or something that a server sends.</summary>
public sealed class Bundle : IDisposable
{
    internal const string Unfinished = ".part";

    /// <summary>The most bytes that a bundle may have, packed or unpacked.</summary>
    internal const long Largest = 256 << 20;
    const int MostFiles = 20_000;

    readonly ZipArchive archive;

    Bundle(ZipArchive archive) => this.archive = archive;

    /// <exception cref="InvalidDataException">The file is no bundle, or a damaged one, or one that holds too much.</exception>
    public static Bundle Open(string file)
    {
        var archive = ZipFile.OpenRead(file);
        try
        {
            // No file gives more than it says here.
            double size = archive.Entries.Sum(entry => (double)Math.Max(entry.Length, entry.CompressedLength));
            return size > Largest || archive.Entries.Count > MostFiles ? throw new InvalidDataException("The bundle holds too much.") : new(archive);
        }
        catch
        {
            archive.Dispose();
            throw;
        }
    }

    /// <summary>The content of one of its files, or none.</summary>
    /// <exception cref="InvalidDataException">It is damaged.</exception>
    public byte[]? Read(string name)
    {
        if (archive.GetEntry(name) is not { } entry) return null;
        using var content = new MemoryStream();
        using (var packed = entry.Open()) packed.CopyTo(content);
        return content.ToArray();
    }

    /// <summary>Writes a bundle, which appears only when it is complete.</summary>
    public static void Pack(string file, IEnumerable<(string Name, byte[] Content)> files)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using (var archive = new ZipArchive(File.Create(file + ".new"), ZipArchiveMode.Create))
            foreach (var (name, content) in files)
            {
                // Pictures and sounds are as small as they get.
                bool packed = Path.GetExtension(name) is ".png" or ".jpg" or ".ogg";
                using var entry = archive.CreateEntry(name, packed ? CompressionLevel.NoCompression : CompressionLevel.Optimal).Open();
                entry.Write(content);
            }
        File.Move(file + ".new", file, overwrite: true);
    }

    /// <summary>Puts all files into a folder, which appears only when they are complete; none can leave it.</summary>
    /// <exception cref="InvalidDataException">The file is no bundle, or a damaged one.</exception>
    /// <exception cref="HeldException">Another program holds the file, or one in the folder, for longer than a moment.</exception>
    public static async Task Unpack(string file, string folder)
    {
        var (unfinished, before) = (Aside(folder), Aside(folder));
        try
        {
            using (var bundle = await Patience.Do(() => Open(file)).ConfigureAwait(false)) bundle.archive.ExtractToDirectory(unfinished);
            await Patience.Do(() =>
            {
                // Half a folder must never pass for a whole one, and deleting may stop halfway.
                if (Directory.Exists(folder)) Directory.Move(folder, before);
                Directory.Move(unfinished, folder);
            }).ConfigureAwait(false);
            await AwaitScanner(folder).ConfigureAwait(false);
        }
        finally
        {
            Clear(unfinished);
            Clear(before);
        }
    }

    // Scanners look at new files. Whoever reads one that is held for longer says so himself.
    static async Task AwaitScanner(string folder)
    {
        try
        {
            await Patience.Do(() =>
            {
                foreach (string file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)) File.OpenRead(file).Dispose();
            }).ConfigureAwait(false);
        }
        catch (HeldException e) { Log.Info($"{folder} is still held: {e.Message}"); }
    }

    // A new name each time: what another program holds of the last try is in nobody's way.
    static string Aside(string folder) => $"{folder}.{Path.GetRandomFileName()}{Unfinished}";

    static void Clear(string folder)
    {
        try
        {
            if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Info($"{folder} is deleted later: {e.Message}"); }
    }

    public void Dispose() => archive.Dispose();
}
