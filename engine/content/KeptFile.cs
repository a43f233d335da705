namespace Zeza.Engine;

/// <summary>A file of the player's that no kill, power cut or other program makes him lose.</summary>
/// <remarks>
/// What is written lies beside it as ".new" at once. Behind the frame it goes to the disk as ".next", and only then takes the file's name;
/// what had that name before stays as ".old".
/// </remarks>
/// <param name="forgets">What is written stays in memory, and the file as it is.</param>
public sealed class KeptFile(string path, bool forgets = false)
{
    sealed record Version(string File, ReadOnlyMemory<byte> Bytes);

    const string Ending = ".json";

    static readonly string[] newestFirst = [".new", ".next", "", ".old"];
    static readonly Lock moving = new();

    Version[]? versions; // as this run knows them, whatever others do to the file
    byte[] written = [];

    /// <summary>The file is there, but another program held it when it was to be read. Nothing may take its place.</summary>
    public bool IsUnread { get; private set; }

    /// <summary>The files of a folder whose names end with ".json", whichever of their versions lie there.</summary>
    public static IEnumerable<string> In(string folder) =>
        Directory.Exists(folder) ? Directory.GetFiles(folder, $"*{Ending}*").Select(NameOf).Distinct() : [];

    /// <summary>The file of which this is a version.</summary>
    public static string NameOf(string version) => version[..(version.LastIndexOf(Ending, StringComparison.Ordinal) + Ending.Length)];

    /// <summary>Whether a file couldn't be opened although it is there. What that says about its content is: nothing.</summary>
    public static bool MeansHeld(Exception? fault) =>
        fault is UnauthorizedAccessException or IOException and not (FileNotFoundException or DirectoryNotFoundException or EndOfStreamException);

    /// <summary>Reads the file ahead.</summary>
    /// <exception cref="IOException">Another program holds it.</exception>
    /// <exception cref="UnauthorizedAccessException">The same, in other words.</exception>
    public void Fetch()
    {
        if (versions is not null) return;
        IsUnread = true;
        lock (moving) versions = [.. newestFirst.Select(ending => Find(path + ending)).OfType<Version>()];
        if (versions is [{ File: var only }] && only == path + ".old") versions = []; // the player has deleted it
        IsUnread = false;
    }

    /// <summary>Gives what the newest version that isn't damaged holds; none if there is no file. Damaged ones are put aside.</summary>
    /// <param name="parse">Throws when the bytes make no sense, and an <see cref="IOException"/> when it can't tell.</param>
    /// <exception cref="InvalidDataException">All are damaged.</exception>
    /// <exception cref="IOException">Another program holds the file.</exception>
    /// <exception cref="UnauthorizedAccessException">The same, in other words.</exception>
    public T? Read<T>(Func<ReadOnlyMemory<byte>, T> parse) where T : class
    {
        Fetch();
        T? content = null;
        var faults = new List<Exception>();
        while (content is null && faults.Count < versions!.Length)
            try { content = parse(versions[faults.Count].Bytes); }
            catch (IOException)
            {
                IsUnread = true;
                throw;
            }
            catch (Exception e) { faults.Add(e); }

        IsUnread = false;
        if (faults.Count > 0) PutAside(versions!, faults.Count);
        if (faults is [var fault, ..] && content is null) throw new InvalidDataException(fault.Message, fault);
        if (faults.Count > 0) Log.Error($"{path} was damaged, and the copy before it is taken: {faults[0].Message}");
        return content;
    }

    /// <summary>What can be seen of a file now, though another program may hold the newest version. Nothing is changed.</summary>
    public static T? Glimpse<T>(string path, Func<ReadOnlyMemory<byte>, T> parse) where T : class
    {
        foreach (var ending in newestFirst)
            try
            {
                if (Find(path + ending) is { } version) return parse(version.Bytes);
            }
            catch (Exception) { } // an older one may do
        return null;
    }

    void PutAside(Version[] known, int damaged)
    {
        if (forgets) return;
        (versions, IsUnread) = (null, true);
        foreach (var (file, _) in known[..damaged])
        {
            // First, for a kill may come in between.
            if (file == path && damaged < known.Length) Put(known[damaged].Bytes.Span);
            PutAside(file, path);
        }
        (versions, IsUnread) = (known[damaged..], false);
    }

    static void PutAside(string file, string name)
    {
        if (!File.Exists(file)) return;
        var number = 1;
        while (File.Exists($"{name}.damaged{number}")) number++;
        File.Move(file, $"{name}.damaged{number}");
    }

    /// <summary>Changes the file as this run knows it, and writes that. A kill leaves the old or the new one; after <see cref="Settle"/> a power cut does so, too.</summary>
    /// <exception cref="IOException">The disk doesn't take it now, or another program holds it.</exception>
    /// <exception cref="UnauthorizedAccessException">The same, in other words.</exception>
    public void Write(ReadOnlySpan<byte> bytes)
    {
        Change(bytes);
        WriteAgain();
    }

    /// <summary>Changes the file as this run knows it; <see cref="WriteAgain"/> writes that.</summary>
    internal void Change(ReadOnlySpan<byte> bytes)
    {
        if (IsUnread) return;
        if (written.Length < bytes.Length) written = new byte[bytes.Length * 5 / 4];
        bytes.CopyTo(written);
        versions = [new Version(path, written.AsMemory(0, bytes.Length))];
    }

    /// <summary>Writes what the disk hasn't taken yet.</summary>
    public void WriteAgain()
    {
        if (IsUnread) throw new IOException($"{path} couldn't be read, and isn't written over");
        if (versions is [var newest, ..]) Put(newest.Bytes.Span);
    }

    void Put(ReadOnlySpan<byte> bytes)
    {
        if (forgets) return;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using (var file = Create(path + ".part")) file.Write(bytes);
        lock (moving) File.Move(path + ".part", path + ".new", overwrite: true);
    }

    /// <summary>Creates a file that no other user of this computer can read: what a player keeps tells the way to his friends, and proves who he is.</summary>
    public static FileStream Create(string file)
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write, Share = FileShare.None, BufferSize = 0 };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new FileStream(file, options);
    }

    /// <summary>Deletes the file with all its versions, and tells whether there was one.</summary>
    public bool Delete()
    {
        var known = versions is { Length: > 0 };
        if (forgets)
        {
            versions = [];
            return known;
        }
        lock (moving)
        {
            var there = Array.FindAll(newestFirst, ending => File.Exists(path + ending));
            foreach (var ending in there.Reverse()) File.Delete(path + ending);
            (versions, IsUnread) = ([], false);
            return known || there.Any(ending => ending != ".old");
        }
    }

    /// <summary>Brings to the disk what was written into some files, in this order, and gives it their names.</summary>
    /// <exception cref="IOException">The disk doesn't take it now.</exception>
    /// <exception cref="UnauthorizedAccessException">The same, in other words.</exception>
    public static void Settle(params IReadOnlyList<KeptFile> files)
    {
        lock (moving)
            foreach (var file in files) file.Claim();
        foreach (var file in files) file.Flush();
        lock (moving)
            foreach (var file in files) file.TakeName();
    }

    void Claim()
    {
        if (File.Exists(path + ".new")) File.Move(path + ".new", path + ".next", overwrite: true);
    }

    void Flush()
    {
        if (!File.Exists(path + ".next")) return;
        using var handle = File.OpenHandle(path + ".next", FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete);
        RandomAccess.FlushToDisk(handle);
    }

    void TakeName()
    {
        try
        {
            if (File.Exists(path + ".next"))
            {
                if (File.Exists(path)) File.Move(path, path + ".old", overwrite: true);
                File.Move(path + ".next", path);
            }
            if (File.Exists(path) && !File.Exists(path + ".old")) File.Copy(path, path + ".old");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { } // somebody holds it: it is found as ".next", too
    }

    static Version? Find(string file)
    {
        try
        {
            using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete, 1);
            var bytes = new byte[stream.Length];
            stream.ReadExactly(bytes);
            return new Version(file, bytes);
        }
        catch (Exception e) when (e is FileNotFoundException or DirectoryNotFoundException) { return null; }
    }
}
