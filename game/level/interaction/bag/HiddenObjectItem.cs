using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A thing in the bag: to tap, and to drag to the place in the scene where it belongs.</summary>
public sealed class HiddenObjectItem : Component, IUsable, IClickable, IDraggable
{
    const float SideInBag = 100, DraggedSide = 150, TouchedSide = 150, BackSeconds = 0.25f;

    /// <summary>Its picture; the one on the same object, if nothing else is named.</summary>
    public Picture HiddenObjectImage = null!;

    public HiddenObjects HiddenObject { get; private set; } = null!;

    BaseHiddenObjectManager manager = null!;

    int IUsable.UniqueID => HiddenObject.UniqueID;
    bool IUsable.IsHeld => manager.CurrentHiddenItem == this && manager.CanDrag;

    internal void SetUp(HiddenObjects thing, BaseHiddenObjectManager manager)
    {
        (HiddenObject, this.manager) = (thing, manager);
        SetHiddenObjectImage();
        Rest();
    }

    public void ShowHiddenObjectItem() => Object.Show();
    public void HideHiddenObjectItem() => Object.Hide();

    /// <summary>Lies in its place, where the player sees it.</summary>
    public void HiddenObjectItemAddedToUI()
    {
        Rest();
        ShowHiddenObjectItem();
    }

    public void HiddenObjectItemRemovedFromUI() => HideHiddenObjectItem();

    /// <summary>A step of the scene has taken it: it comes back only when it is put into the bag again.</summary>
    public void OnHiddenObjectItemDropped() => HideHiddenObjectItem();

    void IUsable.OnUsed() => OnHiddenObjectItemDropped();

    /// <summary>Hangs it under another object.</summary>
    /// <param name="isLocal">It stays where it is seen, or else keeps its place within what holds it.</param>
    public void SetHiddenObjectItemPosition(SceneObject pos, bool isLocal) => Object.SetParent(pos, stay: isLocal);

    /// <summary>Whether the player can touch it.</summary>
    public void SetHiddenObjectImageRaycast(bool value) => HiddenObjectImage.TakesHits = value;

    /// <summary>Gives it the picture of what it is.</summary>
    public void SetHiddenObjectImage()
    {
        if (HiddenObjectImage == null) HiddenObjectImage = Get<Picture>()!;
        HiddenObjectImage.Image = HiddenObject.Sprite;
        Fit(SideInBag);
    }

    /// <summary>Lies in its place again.</summary>
    internal void Rest()
    {
        Stage.Tweens.KillOf(Object);
        (Object.At, Object.Scale, Object.Order) = (Vec.Zero, Vec.One, 0);
        Fit(SideInBag);
    }

    void Fit(float side)
    {
        HiddenObjectImage.FitInto(side);
        SetRayCastSize();
    }

    /// <summary>However small it is, a finger finds it.</summary>
    public void SetRayCastSize() => HiddenObjectImage.HitMargin = (Vec.One * TouchedSide - HiddenObjectImage.Object.Size) / 2;

    void IClickable.OnClick(PointerEvent e) => manager.OnClickHiddenObject(HiddenObject);

    void IDraggable.OnDragBegin(PointerEvent e)
    {
        manager.OnClickHiddenObject(HiddenObject);
        manager.HiddenObjectItemOnBeginDrag(this);
    }

    void IDraggable.OnDrag(PointerEvent e)
    {
        if (manager.CurrentHiddenItem != this || !manager.CanDrag) return;
        Stage.Tweens.KillOf(Object);
        Fit(DraggedSide);
        Object.Order = 1;
        Object.HoldAt(e);
    }

    void IDraggable.OnDragEnd(PointerEvent e)
    {
        if (manager.CurrentHiddenItem != this) return;
        if (manager.CanDrag && Stage.Pointer.Under(e.At, Object) is { } target) manager.Get<ItemAnswers>()?.Answer(HiddenObject, target);
        manager.HiddenObjectBagManager.InventoryManager.PlayBackSound();
        Object.MoveLocalTo(Vec.Zero, BackSeconds).With(Ease.InFlash).Then(() => manager.LetGo(this));
    }

    protected override void OnDisabled() => manager.LetGo(this);
}
