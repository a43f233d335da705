using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_406;

/// <summary>A door of the stage model: it opens for its company when all of them stand before it and their seats have been put on its chalk marks.</summary>
public sealed class DragObject
{
    /// <summary>The actors who belong before it.</summary>
    public List<Button> swapObjects = [];

    /// <summary>The slots before it, of actors and marks.</summary>
    public List<int> Area = [];

    public List<SceneObject> Seats = [];
    public List<SceneObject> Points = [];

    /// <summary>Changes the picture from the shut door to the open one.</summary>
    public InteractionState Opens = new();
    public InteractionState Shuts = new();

    public bool isOpen { get; internal set; }
}
