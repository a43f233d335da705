using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Marks where leave to track the player would be asked for. The game tracks nobody.</summary>
[NotForDownloads]
public sealed class AttPermissionRequest : Component
{
    protected override void OnStarted() => Log.Info("Tracking Request");
}
