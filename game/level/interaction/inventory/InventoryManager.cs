using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The bar with the things that the player carries: one slot for each kind, the newest first.</summary>
/// <remarks>It lies upright at the left edge or along the lower one, whichever way its scroll view scrolls; things are dragged out of it to the right or upwards.</remarks>
public partial class InventoryManager : Component
{
    const float GlideSeconds = 0.25f, HideSeconds = 0.5f, HiddenBy = 200;

    /// <summary>The places along the bar, the first one for the newest thing; more are added when the player carries more.</summary>
    public List<SceneObject> InventoryUI = [];

    public Template InventorySlotPrefab = null!;
    public Template InventoryItemPrefab = null!;

    /// <summary>What the places lie in. Its content hangs by its upper left corner.</summary>
    public ScrollView ScrollRect { get; set; } = null!;

    /// <summary>Holds slots off the bar, and all items; new ones fly from here.</summary>
    public SceneObject initialPosition = null!;

    /// <summary>What is moved to hide the bar.</summary>
    public SceneObject InventoryPanel = null!;

    /// <summary>Shows each thing that is found before it flies to the bar.</summary>
    public CollectableItemFrame CollectableItemFrame = new();

    /// <summary>Sounds of flying to the bar (0) and taking (1), for scenes without a <see cref="ZezaAudioManager"/>, of using (2) and of going back unused (3).</summary>
    public AudioManager? InventoryObjectsAudioManager;

    /// <summary>How long an item flies into its slot, in seconds.</summary>
    public float InventoryMoveAnimationSpeed { get; set; } = 0.5f;

    readonly List<InventorySlot> slots = [];
    Vec? home; // where the panel was drawn

    /// <summary>Who decides what is on the bar.</summary>
    internal InventoryObjectManager Objects { get; set; } = null!;

    bool Lies => ScrollRect.Horizontal;

    public InventorySlot InstantiateInventorySlot(InventoryObjects inventoryObject)
    {
        var slot = Copy<InventorySlot>(InventorySlotPrefab, inventoryObject.Name);
        slot.SetUp(inventoryObject, this);
        slots.Add(slot);
        return slot;
    }

    public InventoryItem InstantiateInventoryItem(InventoryObjectCollectable inventoryObjectCollectable, InventorySlot inventorySlot)
    {
        var item = Copy<InventoryItem>(InventoryItemPrefab, inventoryObjectCollectable.Name);
        item.SetUp(inventoryObjectCollectable, inventorySlot);
        return item;
    }

    T Copy<T>(Template template, string name) where T : class => template.Copy<T>(initialPosition, thing => (thing.Name, thing.Shown) = (name, false));

    /// <summary>The number of the last place.</summary>
    public int GetTotalInventoryUI() => InventoryUI.Count - 1;

    /// <summary>Scrolls the bar so that a slot can be seen.</summary>
    public void ShowSlot(InventorySlot inventorySlot) => ScrollTo((float)inventorySlot.CurrentSlotIndex / Math.Max(1, GetTotalInventoryUI()));

    void ScrollTo(float share)
    {
        if (Lies) ScrollRect.HorizontalPlace = share;
        else ScrollRect.VerticalPlace = 1 - share;
    }

    /// <summary>Makes room for a kind in front of the others, or shows where it is.</summary>
    /// <param name="CanMove">Whether the others glide aside.</param>
    public void SetInventorySlotInUI(InventorySlot inventorySlot, bool CanMove)
    {
        if (inventorySlot.IsOnBar)
        {
            ShowSlot(inventorySlot);
            return;
        }
        MakePlaces(slots.Count(slot => slot.IsOnBar) + 1);
        ScrollTo(0);
        foreach (var slot in slots)
            if (slot.IsOnBar) Put(slot, slot.CurrentSlotIndex + 1, CanMove);
        Put(inventorySlot, 0, glide: false);
    }

    public void MoveInventoryItemToSlot(InventoryItem inventoryItem, Action then) => inventoryItem.FlyToSlot(InventoryMoveAnimationSpeed, () =>
    {
        AddInventoryItemToSlot(inventoryItem);
        inventoryItem.InventorySlot.InventoryObjectImage.Object.Punch(0.2f, 0.3f);
        then();
    });

    public void AddInventoryItemToSlot(InventoryItem inventoryItem) => inventoryItem.InventorySlot.Add(inventoryItem);

    /// <summary>Takes an item off the bar, which costs a use; the others close up when it was the last of its kind.</summary>
    public void Spend(InventoryItem item, bool glide)
    {
        var slot = item.InventorySlot;
        LetGo(item);
        item.Object.Hide();
        slot.Take(item);
        Objects.OnCollectableDropped(item.InventoryObjectCollectable);
        if (slot.CurrentCount > 0 || Objects.IsExpectedIn(slot)) return;

        ScrollTo(0);
        foreach (var other in slots)
            if (other.CurrentSlotIndex > slot.CurrentSlotIndex) Put(other, other.CurrentSlotIndex - 1, glide);
        slot.CurrentSlotIndex = -1;
        slot.Object.SetParent(initialPosition, stay: false);
        MakePlaces(slots.Count(other => other.IsOnBar));
    }

    void Put(InventorySlot slot, int index, bool glide)
    {
        Stage.Tweens.KillOf(slot.Object);
        slot.CurrentSlotIndex = index;
        slot.Object.SetParent(InventoryUI[index], stay: glide);
        if (glide)
        {
            slot.Object.Tween(GlideSeconds, () =>
            {
                slot.ShowIcon(false);
                var from = slot.Object.At;
                return share => slot.Object.At = Vec.Lerp(from, Vec.Zero, share);
            }).With(Ease.InFlash).Then(slot.Refresh);
            return;
        }
        slot.Object.At = Vec.Zero;
        slot.Refresh();
    }

    public void HideInventoryUI() => MovePanel(Lies ? new Vec(0, -HiddenBy) : new Vec(-HiddenBy, 0));
    public void ShowInventoryUI() => MovePanel(Vec.Zero);

    void MovePanel(Vec aside)
    {
        home ??= InventoryPanel.At;
        Objects.BaseLevelManager.SetCanShowHint(false);
        Stage.Tweens.KillOf(InventoryPanel);
        InventoryPanel.MoveLocalTo(home.Value + aside, HideSeconds).With(Ease.InFlash).Then(() => Objects.BaseLevelManager.SetCanShowHint(true));
    }

    public override IEnumerable<string> Check()
    {
        if (InventoryUI.Count < 2) yield return "InventoryUI needs at least two places: their distance says where further ones go";
    }
}
