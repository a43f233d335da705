namespace Zeza.Engine;

/// <summary>A record that lies in a file of its own, shared by all scenes that name it. Its file is read as a component's element would be.</summary>
public abstract class DataFile
{
    /// <summary>Yields one sentence for each fault in the record; a file with one is refused.</summary>
    public virtual IEnumerable<string> Check() => [];
}
