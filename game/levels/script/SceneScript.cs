using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The script of a level that needs no class of its own: its steps stand in the scene, which does them by <see cref="LevelScript.Do(string)"/>.</summary>
public sealed class SceneScript : LevelScript
{
    public List<SceneStep> SceneSteps = [];

    protected override Step[] Steps => [.. SceneSteps.Select(step => Step(step.Key, step.Key, [step.Holds.Raise, step.Now.Raise], [step.Holds.Raise]))];
}

/// <summary>A step of a level that is told in its scene.</summary>
public sealed class SceneStep
{
    /// <summary>Names the step, and is what the level's record keeps of it.</summary>
    [Unique]
    public string Key = "";

    /// <summary>What holds from now on. It is brought about again when the level is opened again.</summary>
    public SceneEvent Holds = new();

    /// <summary>What happens besides, once.</summary>
    public SceneEvent Now = new();
}
