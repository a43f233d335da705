namespace Zeza.Tools;

/// <summary>A folder for what a tool needs only while it runs.</summary>
internal sealed class TempFolder(string user) : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory($"zeza-{user}-").FullName;

    public void Dispose()
    {
        try
        {
            Directory.Delete(Path, recursive: true);
        }
        catch (IOException)
        {
            // Pictures are still being painted into it in the background.
        }
    }
}
