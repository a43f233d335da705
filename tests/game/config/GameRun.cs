using Orun_Plix;
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>A run of the game without scenes: a fresh player, or the one of a data folder.</summary>
sealed class GameRun : IDisposable
{
    readonly bool ownFolder;

    public GameRun(string? dataFolder = null)
    {
        ownFolder = dataFolder is null;
        DataFolder = dataFolder ?? Directory.CreateTempSubdirectory("zeza-game-").FullName;
        Stage = new Stage(new StageOptions { Headless = true, DataFolder = DataFolder });
        Data = new SceneObject(Stage.Scenes.Lasting, "data").Add<DataManager>();
    }

    public string DataFolder { get; }
    public Stage Stage { get; }
    public DataManager Data { get; }

    public void Dispose()
    {
        Stage.Dispose();
        if (ownFolder) Directory.Delete(DataFolder, recursive: true);
    }
}
