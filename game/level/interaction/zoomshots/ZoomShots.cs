using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A close-up: a picture that grows out of its spot in the scene, and what follows when all in it is done.</summary>
public sealed class ZoomShots
{
    public string Name = "";

    [Unique]
    public int UniqueID = -1;

    /// <summary>The spot in the scene that opens it.</summary>
    public Button TriggerButton = null!;

    /// <summary>Where it flies back to; the trigger, if the scene names nothing else.</summary>
    public SceneObject OriginTransform = null!;

    public SceneObject ZoomShotObject = null!;

    /// <summary>Whether the trigger opens it.</summary>
    public bool CanClick;

    /// <summary>How many things can still be collected in it.</summary>
    public int NumberOfCollectableObjects;

    // Notes of the level's author; nothing acts on them.
    public bool IsHaveClue;
    public List<int> TurnOnNewZooms = [];
    public InteractionState ClueViewedZS = new();

    /// <summary>What disappears and appears when it is done.</summary>
    public InteractionState InteractionState = new();

    public DoNextOnComplete DoNextOnComplete;

    /// <summary>The close-up or inner panel that is opened next.</summary>
    public int NextID = -1;

    /// <summary>How long the next step waits, in seconds.</summary>
    public float DelayTime;

    public SceneEvent OnZoomShotOpened = new();
    public SceneEvent OnZoomShotClosed = new();

    public void SetZoomShotState(bool value) => ZoomShotObject.Shown = value;
    public void SetTriggerButtonState(bool value) => TriggerButton.Interactable = value;
}
