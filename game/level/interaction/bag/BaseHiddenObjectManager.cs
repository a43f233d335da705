using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The things in the bag of a level that has one. Scene data puts them in and takes them out; nothing of it is saved.</summary>
public class BaseHiddenObjectManager : LevelPart
{
    public HiddenObjectBagManager HiddenObjectBagManager = null!;

    /// <summary>The places in the bag.</summary>
    public List<SceneObject> BagSlotUI = [];

    public List<HiddenObjects> HiddenObjects = [];
    public Template HiddenObjectItemPrefab = null!;

    /// <summary>Everything is in the bag when the level begins.</summary>
    public bool IsAllCollected;

    /// <summary>Not while the bag moves.</summary>
    public bool CanDrag { get; private set; } = true;

    /// <summary>The thing that is being dragged, or is on its way back.</summary>
    public HiddenObjectItem? CurrentHiddenItem { get; private set; }

    protected override void OnCreated()
    {
        foreach (var thing in HiddenObjects)
        {
            thing.HiddenObjectItem = HiddenObjectItemPrefab.Copy<HiddenObjectItem>(BagSlotUI[thing.SlotIndex], made => (made.Name, made.Shown) = (thing.Name, false));
            thing.HiddenObjectItem.SetUp(thing, this);
        }
        if (IsAllCollected) AddAllHiddenObjectToUI();
        HiddenObjectBagManager.OnBagProcessStarted.Add(OnBagProcessStarted);
        HiddenObjectBagManager.OnBagProcessCompleted.Add(OnBagProcessCompleted);
    }

    public void OnBagProcessStarted() => LetTouch(false);
    public void OnBagProcessCompleted() => LetTouch(true);

    void LetTouch(bool value)
    {
        CanDrag = value;
        HiddenObjects.ForEach(thing => thing.HiddenObjectItem.SetHiddenObjectImageRaycast(value));
    }

    public void AddAllHiddenObjectToUI() => HiddenObjects.ForEach(Add);

    /// <summary>Puts the thing at a place of the list into the bag, also when it has been used before.</summary>
    public void AddHiddenObjectToUI(int index)
    {
        if (HiddenObjects.ElementAtOrDefault(index) is { } thing) Add(thing);
    }

    public void RemoveHiddenObjectFromUI(int index) => HiddenObjects.ElementAtOrDefault(index)?.HiddenObjectItem.HiddenObjectItemRemovedFromUI();
    public void RemoveAllHiddenObjectFromUI() => HiddenObjects.ForEach(thing => thing.HiddenObjectItem.HiddenObjectItemRemovedFromUI());

    void Add(HiddenObjects thing)
    {
        thing.HiddenObjectItem.SetHiddenObjectItemPosition(BagSlotUI[thing.SlotIndex], isLocal: false);
        thing.HiddenObjectItem.HiddenObjectItemAddedToUI();
    }

    /// <summary>Tells what a thing is.</summary>
    public void OnClickHiddenObject(HiddenObjects hiddenObject) => BaseLevelManager.ShowAlphaText(hiddenObject.LocalizationText);

    internal void HiddenObjectItemOnBeginDrag(HiddenObjectItem item)
    {
        if (!CanDrag || CurrentHiddenItem != null) return;
        CurrentHiddenItem = item;
        HiddenObjectBagManager.IsDragging = true;
    }

    /// <summary>The thing is back in its place, used or hidden.</summary>
    internal void LetGo(HiddenObjectItem item)
    {
        if (CurrentHiddenItem != item) return;
        CurrentHiddenItem = null;
        HiddenObjectBagManager.IsDragging = false;
        item.Rest();
    }

    public override IEnumerable<string> Check()
    {
        foreach (var thing in HiddenObjects)
            if (thing.SlotIndex < 0 || thing.SlotIndex >= BagSlotUI.Count) yield return $"{thing.Name}: the bag has no place {thing.SlotIndex}, only 0 to {BagSlotUI.Count - 1}";
    }
}
