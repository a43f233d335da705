using Zeza;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Hides a heading while what the server keeps lies on this computer like all the rest.</summary>
public sealed class ShownWithFarServer : Component
{
    protected override void OnStarted() => Object.Shown = !MeetingPlace.IsOnlyHere;
}
