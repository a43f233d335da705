namespace Zeza_Common;

/// <summary>Close-ups that open on top of each other: closing one shows the one below it again.</summary>
public class NewZoomShotManager : ZoomShotManager
{
    public Stack<ZoomShots> QueuedZoomShot = [];
}
