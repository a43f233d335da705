using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A close-up: a picture that grows out of its spot in the scene.</summary>
public sealed class ZoomShots : Overlay
{
    /// <summary>The spot in the scene that opens it.</summary>
    public required Button TriggerButton;

    /// <summary>Where it flies back to; the trigger, if the scene names nothing else.</summary>
    public SceneObject? OriginTransform;

    public required SceneObject ZoomShotObject;

    // Notes of the level's author; nothing acts on them.
    public bool IsHaveClue;
    public List<int> TurnOnNewZooms = [];
    public InteractionState ClueViewedZS = new();

    public SceneEvent OnZoomShotOpened = new();
    public SceneEvent OnZoomShotClosed = new();

    public void SetZoomShotState(bool value) => ZoomShotObject.Shown = value;

    public override Button? Spot => TriggerButton;
    public override SceneObject View => ZoomShotObject;
}
