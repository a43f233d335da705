namespace Zeza.Engine.SceneFiles;

/// <summary>A scene file that has been read, ready to be built.</summary>
/// <param name="Drawings">The files of the drawings it shows.</param>
internal sealed record SceneFile(string Name, ObjectsPlan Objects, ObjectsPlan[] Templates, IReadOnlyCollection<string> Drawings) : ISceneSource
{
    public void Build(Scene scene) => Build(scene, withTemplates: false);

    /// <param name="withTemplates">Also makes a copy of each template, so that its components are asked too.</param>
    public void Build(Scene scene, bool withTemplates)
    {
        var faults = new Faults();
        var frame = Objects.Build(scene, null, null);
        Objects.Check(frame, faults);
        if (withTemplates)
            foreach (var template in Templates) template.Check(template.Build(scene, null, frame), faults);
        faults.ThrowIfAny();
    }
}
