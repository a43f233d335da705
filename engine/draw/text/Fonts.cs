namespace Zeza.Engine;

/// <summary>The faces of a folder, each opened when the first letter needs it.</summary>
public sealed class Fonts(string folder) : IDisposable
{
    public string Folder => folder;

    /// <summary>The language of texts whose style names none: "en", "ja", "zh-Hant".</summary>
    public string Language { get; set; } = "en";

    public void Dispose() { }
}
