namespace Zeza.Engine;

/// <summary>A scene that has been read and checked, ready to be built.</summary>
public interface ISceneSource
{
    string Name { get; }

    /// <summary>Makes the objects; no callback runs yet.</summary>
    void Build(Scene scene);
}

/// <summary>A scene made by code, for tests and tools.</summary>
public sealed record CodeScene(string Name, Action<Scene> Make) : ISceneSource
{
    public string Name { get; } = ContentLibrary.NameOf(Name);

    public void Build(Scene scene) => Make(scene);
}
