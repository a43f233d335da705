using Zeza.Engine;

namespace Zeza_Common;

/// <summary>What animated objects have in common: a tap shows the text of a step, and the right thing dropped on them starts one.</summary>
public abstract class AnimatedObject<T> : LevelPart, IClickable, IDropTarget where T : Component, IUsable
{
    /// <summary>The animation it drives.</summary>
    public Animations Animations { get; set; } = new();

    void IClickable.OnClick(PointerEvent e)
    {
        if (Animations.Open(step => step.CanShowText).FirstOrDefault() is { } next) ShowAlphaText(next);
        else if (Animations.IsDone) BaseLevelManager.ShowAlphaText(Animations.Later);
    }

    protected virtual void ShowAlphaText(AnimationType type) => type.OnShowText.Raise(type.LocalizationText);

    bool IDropTarget.Wants(PointerEvent e) => Dropped(e) is { } dropped && Animations.Open(step => step.CanDragDrop).Any(step => WaitsFor(step, dropped));

    void IDropTarget.OnDrop(PointerEvent e)
    {
        if (Dropped(e) is not { } dropped) return;
        var next = Animations.Open(step => step.CanDragDrop).FirstOrDefault(step => CanPlayAnimationOnDrop(step, dropped));
        if (next is not null) PlayAnimation(next, dropped);
    }

    static T? Dropped(PointerEvent e) => e.Dragged.Alive()?.Get<T>() is { IsHeld: true } dropped ? dropped : null;

    /// <summary>Whether a step waits for what was dropped; if not, it says so.</summary>
    public bool CanPlayAnimationOnDrop(AnimationType animationType, T dropped)
    {
        if (WaitsFor(animationType, dropped)) return true;
        animationType.OnDroppedWrong.Raise();
        return false;
    }

    protected virtual bool WaitsFor(AnimationType step, T dropped) => step.InventoryUniqueID == dropped.UniqueID;

    /// <summary>Starts a step, with what was dropped for it.</summary>
    protected abstract void PlayAnimation(AnimationType animationType, T? dropped);

    /// <summary>Shows the pose in which a step ends, if the object can be seen.</summary>
    public void SetAnimationEndState(AnimationType animationType)
    {
        if (Object.ShownInScene) Animations.ShowEnd(animationType);
    }
}
