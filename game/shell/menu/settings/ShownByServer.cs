using Zeza;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Shows a text only while what the server keeps can leave this computer, or only while it lies here like all the rest.</summary>
public sealed class ShownByServer : Component
{
    public bool IsFar;

    protected override void OnStarted() => Object.Shown = IsFar != MeetingPlace.IsOnlyHere;
}
