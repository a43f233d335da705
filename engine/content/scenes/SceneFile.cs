namespace Zeza.Engine.SceneFiles;

/// <summary>A scene file that has been read, ready to be built.</summary>
/// <param name="Drawings">The files of the drawings it shows.</param>
internal sealed record SceneFile(string Name, ObjectsPlan Objects, ObjectsPlan[] Templates, IReadOnlyCollection<string> Drawings) : ISceneSource
{
    public void Build(Scene scene) => Build(scene, null).ThrowIfAny();

    /// <param name="written">For a check, which also makes a copy of each template, so that its components are asked too.</param>
    public Faults Build(Scene scene, WrittenScene? written)
    {
        var faults = new Faults();
        var frame = Objects.Build(scene, null, null, written);
        Objects.Check(frame, faults);
        if (written is not null)
            foreach (var template in Templates) template.Check(template.Build(scene, null, frame, written), faults);
        return faults;
    }
}
