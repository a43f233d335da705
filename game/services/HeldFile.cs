namespace Zeza;

/// <summary>A file that only one process can hold. The system lets go of it when the process ends, however that happens.</summary>
public static class HeldFile
{
    /// <summary>Holds the file until the stream is closed; none if another process does.</summary>
    public static FileStream? TryHold(string file)
    {
        try { return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
        catch (IOException) { return null; }
    }
}
