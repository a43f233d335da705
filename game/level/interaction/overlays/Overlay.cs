using Zeza.Engine;

namespace Zeza_Common;

/// <summary>What close-ups and inner panels have in common: a picture over the scene, and what follows when all in it is done.</summary>
public abstract class Overlay
{
    public string Name = "";

    [Unique]
    public int UniqueID = -1;

    /// <summary>Whether the player and scripts can open it.</summary>
    public bool CanClick;

    /// <summary>Nobody can open it any more.</summary>
    internal void Bar() => CanClick = false;

    /// <summary>How many things can still be collected in it.</summary>
    public int NumberOfCollectableObjects;

    /// <summary>What disappears and appears when it is done.</summary>
    public InteractionState InteractionState = new();

    public DoNextOnComplete DoNextOnComplete;

    /// <summary>The close-up or inner panel that is opened next.</summary>
    public int NextID = -1;

    /// <summary>How long the next step waits, in seconds.</summary>
    public float DelayTime;

    /// <summary>The spot in the scene that opens it, if there is one.</summary>
    public abstract Button? Spot { get; }

    /// <summary>Its spot, and whatever holds nothing else.</summary>
    public IEnumerable<SceneObject> Places => Spot.Alive()?.Object.WithHolders() ?? [];

    /// <summary>What is seen while it is open.</summary>
    public abstract SceneObject View { get; }

    /// <summary>Lets its spot in the scene be tapped, or not.</summary>
    public void SetTriggerButtonState(bool value) => Spot.Alive()?.On = value;
}
