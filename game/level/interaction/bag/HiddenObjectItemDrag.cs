using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A thing that lies in the scene and can be dragged to the one place that takes it.</summary>
public sealed class HiddenObjectItemDrag : Component, IUsable, IDraggable
{
    const float BackSeconds = 0.25f;

    /// <summary>Where it lies.</summary>
    public SceneObject HiddenObjectItemInitialPosition = null!;

    public bool CanDrag;

    int IUsable.UniqueID => -1;
    bool IUsable.IsHeld => CanDrag;

    void IDraggable.OnDrag(PointerEvent e)
    {
        if (!CanDrag) return;
        Stage.Tweens.KillOf(Object);
        Object.HoldAt(e);
    }

    void IDraggable.OnDragEnd(PointerEvent e) => Object.MoveTo(HiddenObjectItemInitialPosition.WorldAt, BackSeconds).With(Ease.InFlash);

    void IUsable.OnUsed() => OnDropped();

    /// <summary>Its place has taken it, for good.</summary>
    public void OnDropped() => Object.Hide();

    /// <summary>Whether the player can take hold of it.</summary>
    public void SetImageRaycast(bool value) => Get<Picture>().Alive()?.TakesHits = value;
}
