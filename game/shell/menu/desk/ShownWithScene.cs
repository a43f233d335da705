using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Hides a button while the game has none of the scenes that it leads to.</summary>
public sealed class ShownWithScene : Component
{
    /// <summary>What their names begin with.</summary>
    public required string Prefix;

    protected override void OnStarted() =>
        Object.Shown = Stage.Content.SceneNames.Any(name => name.StartsWith(Prefix, StringComparison.Ordinal));
}
