using Orun_Plix;
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>The game of a new player without any scene: only the records and what is known of them.</summary>
sealed class GameRun : IDisposable
{
    public GameRun(string? dataFolder = null)
    {
        DataFolder = dataFolder ?? Directory.CreateTempSubdirectory("zeza-game-").FullName;
        Begin();
    }

    public string DataFolder { get; }
    public Stage Stage { get; private set; } = null!;
    public DataManager Data { get; private set; } = null!;

    public void Play(float seconds) => new Headless(Stage).Play(seconds);

    /// <summary>Ends the game without a word to anybody, and starts it again for the same player.</summary>
    public void KillAndRestart()
    {
        Stage.Dispose();
        Begin();
    }

    void Begin()
    {
        Stage = new Stage(new StageOptions { Headless = true, DataFolder = DataFolder });
        Data = new SceneObject(Stage.Scenes.Lasting, "data").Add<DataManager>();
    }

    public void Dispose()
    {
        Stage.Dispose();
        Directory.Delete(DataFolder, recursive: true);
    }
}
