using Zeza.Engine;

namespace Zeza_Common;

/// <summary>One kind of thing on the bar: to tap, and to drag its items out into the scene.</summary>
public sealed class InventorySlot : Component, IUsable, IPressable, IReleasable, IDraggable
{
    const float PictureSide = 75, PictureSideWhileDragged = 100;

    readonly Queue<InventoryItem> inUse = [];

    /// <summary>The kind's picture.</summary>
    public Picture InventoryObjectImage = null!;

    public Label InventoryCountText = null!;

    /// <summary>Shown when there are several.</summary>
    public SceneObject InventoryCountPanel = null!;

    /// <summary>Marks a kind that opens an inner panel.</summary>
    public SceneObject? InnerPanelIcon;

    /// <summary>Lights up while the slot is pressed.</summary>
    public SceneObject? Chosen;

    /// <summary>A press that lasts this long counts as a tap, in seconds.</summary>
    public float PointerHoldThreshold { get; set; } = 0.2f;

    public InventoryObjects InventoryObject { get; internal set; } = null!;

    /// <summary>The place on the bar, -1 when off it.</summary>
    public int CurrentSlotIndex = -1;

    /// <summary>The items it holds, the first to be used first.</summary>
    public List<InventoryItem> InventoryItemQueue = [];

    /// <summary>How many items it holds.</summary>
    public int CurrentCount => InventoryItemQueue.Count;

    public bool IsOnBar => CurrentSlotIndex >= 0;

    internal InventoryManager Bar { get; private set; } = null!;

    bool IPointerHandler.ShowsHand => true;
    int IUsable.UniqueID => InventoryObject.UniqueID;
    bool IUsable.IsHeld => Bar.CurrentInventoryItem.Alive() is { Object.Shown: true } item && item.InventorySlot == this;

    internal void SetUp(InventoryObjects kind, InventoryManager bar)
    {
        (InventoryObject, Bar) = (kind, bar);
        InventoryObjectImage.Image = kind.Sprite;
    }

    /// <summary>Shows the kind as it looks after something was done to it.</summary>
    internal void ShowAs(Image look)
    {
        InventoryObjectImage.Image = look;
        InventoryItemQueue.ForEach(item => item.InventoryImage.Image = look);
        Refresh();
    }

    /// <summary>Takes an item in, unless it is there already.</summary>
    internal void Add(InventoryItem item)
    {
        if (!InventoryItemQueue.Contains(item)) InventoryItemQueue.Add(item);
        Refresh();
    }

    internal void Take(InventoryItem item)
    {
        InventoryItemQueue.Remove(item);
        Refresh();
    }

    /// <summary>Brings what is seen in line with what it holds.</summary>
    internal void Refresh()
    {
        Object.Shown = CurrentCount > 0;
        ShowPicture(PictureSide);
        InventoryCountPanel.Shown = CurrentCount > 1;
        InventoryCountText.Text = CurrentCount.ToString();
        ShowIcon(InventoryObject is { HasInnerPanel: true, ShowInnerPanelIcon: true });
    }

    internal void ShowIcon(bool value) => InnerPanelIcon.Alive()?.Shown = value;

    /// <summary>While an item is outside, only the others are seen.</summary>
    internal void ShowWithout() => ShowPicture(CurrentCount == 1 ? 0 : PictureSideWhileDragged);

    void ShowPicture(float side)
    {
        InventoryObjectImage.Object.Shown = side > 0;
        InventoryObjectImage.FitInto(side);
    }

    /// <summary>The scale at which a picture of some size is as large as the one in the slot.</summary>
    internal Vec PictureScale(Vec size) => Object.WorldScale * (PictureSide / MathF.Max(1, MathF.Max(size.X, size.Y)));

    /// <summary>A step of the scene takes the first item: it costs a use.</summary>
    void IUsable.OnUsed()
    {
        if (InventoryItemQueue.FirstOrDefault() is not { } item) return;
        inUse.Enqueue(item);
        Bar.PlayUsedSound();
        Bar.Spend(item, glide: true);
    }

    /// <summary>The step is over: the item comes back if it can be used again.</summary>
    void IUsable.OnUseCompleted()
    {
        if (inUse.TryDequeue(out var item) && item.InventoryObjectCollectable.ObjectLifeTime >= 1)
            Bar.Objects.OnCollectableUsed(item.InventoryObjectCollectable);
    }

    // A press is a tap when it is lifted or has lasted a while, unless it becomes a drag before.
    void IPressable.OnPress(PointerEvent e)
    {
        Light(true);
        After(PointerHoldThreshold, Tap);
    }

    void IReleasable.OnRelease(PointerEvent e)
    {
        if (IsCallPending(Tap)) Tap();
        Light(false);
    }

    void Tap()
    {
        CancelCalls(Tap);
        Bar.Objects.OnClickInventoryItemInSlot(InventoryObject);
    }

    void IDraggable.OnDragBegin(PointerEvent e)
    {
        CancelCalls(Tap);
        Bar.BeginDrag(this, e);
    }

    void IDraggable.OnDrag(PointerEvent e) => Bar.Drag(this, e);

    void IDraggable.OnDragEnd(PointerEvent e)
    {
        Bar.EndDrag(this, e);
        Light(false);
    }

    protected override void OnDisabled()
    {
        CancelCalls(Tap);
        Light(false);
        Bar.OnSlotHidden(this);
    }

    void Light(bool value) => Chosen.Alive()?.Shown = value;
}
