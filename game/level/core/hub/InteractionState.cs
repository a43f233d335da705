using Zeza.Engine;

namespace Zeza_Common;

/// <summary>What disappears and what appears when something in the scene is done.</summary>
public sealed class InteractionState
{
    public List<SceneObject?> objectsToHide = [];
    public List<SceneObject?> objectsToShow = [];

    /// <summary>Whether an object is hidden after it.</summary>
    public bool Hides(SceneObject thing) => objectsToHide.Contains(thing) && !objectsToShow.Contains(thing);

    /// <summary>Hides first, so that an object in both lists ends up shown.</summary>
    public void SetInteractionState()
    {
        foreach (var thing in objectsToHide) thing.Alive()?.Hide();
        foreach (var thing in objectsToShow) thing.Alive()?.Show();
    }
}
