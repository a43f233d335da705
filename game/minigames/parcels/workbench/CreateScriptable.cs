using Zeza.Engine;

namespace Zeza_Common.VoviDidud;

/// <summary>Keeps and writes what the workbench has made.</summary>
public static class CreateScriptable
{
    static readonly PerRun<BoxMatrixData?> last = new(() => null);

    /// <summary>The level made last.</summary>
    public static BoxMatrixData? boxMatrixData { get => last.Value; set => last.Value = value; }

    /// <returns>The file's path.</returns>
    public static string SaveScriptableObjectAsset(BoxMatrixData level, string dataFolder, int levelNumber)
    {
        string file = Path.Combine(Directory.CreateDirectory(Path.Combine(dataFolder, "Levels")).FullName, $"level_{levelNumber}.data");
        File.WriteAllText(file, level.ToFile());
        return file;
    }
}
