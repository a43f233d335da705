using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>A headless stage for tests: plays scenes made by code, frame by frame.</summary>
sealed class TestStage : IDisposable
{
    public TestStage(bool headless = true, string? contentFolder = null)
    {
        DataFolder = Directory.CreateTempSubdirectory("zeza-test-").FullName;
        var options = new StageOptions { Headless = headless, DataFolder = DataFolder };
        Stage = new Stage(contentFolder is null ? options : options with { ContentFolder = contentFolder });
    }

    public string DataFolder { get; }
    public Stage Stage { get; }

    /// <summary>Opens a scene and plays its first frame.</summary>
    public Scene Open(Action<Scene> make, string name = "test")
    {
        Stage.Scenes.Source = wanted => new CodeScene(wanted, make);
        return Open(name);
    }

    /// <summary>Opens a scene of the content folder and plays its first frame.</summary>
    public Scene Open(string name)
    {
        var load = Stage.Scenes.Load(name);
        Stage.Frame();
        Assert.Null(load.Error);
        return Stage.Scenes.Main!;
    }

    public void Play(float seconds)
    {
        for (int frames = (int)Math.Ceiling(seconds / Clock.Frame - 0.001); frames > 0; frames--) Stage.Frame();
    }

    public void Dispose()
    {
        Stage.Dispose();
        Directory.Delete(DataFolder, recursive: true);
    }
}
