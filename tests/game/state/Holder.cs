namespace Zeza.Tests;

/// <summary>Another program that has files open and lets nobody read them, as scanners and backups do.</summary>
sealed class Holder : IDisposable
{
    readonly List<FileStream> held = [];
    readonly List<string> hidden = [];

    /// <param name="alsoFromRenaming">As on Windows, where nothing can be put in their place. Here a folder with the same name stands for that.</param>
    public Holder(IEnumerable<string> files, bool alsoFromRenaming)
    {
        foreach (var file in files)
            if (alsoFromRenaming)
            {
                File.Move(file, file + ".held");
                Directory.CreateDirectory(file);
                hidden.Add(file);
            }
            else held.Add(new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.None));
    }

    public void Dispose()
    {
        held.ForEach(file => file.Dispose());
        held.Clear();
        foreach (var file in hidden)
        {
            Directory.Delete(file);
            File.Move(file + ".held", file);
        }
        hidden.Clear();
    }
}
