using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Names on its label the folder where the player's saves lie.</summary>
public sealed class SavesFolder : Component
{
    protected override void OnStarted() => Get<Label>()?.Text = Path.GetFullPath(Stage.Options.DataFolder);
}
