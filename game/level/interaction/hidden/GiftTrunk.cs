using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The trunk at the end of a hidden-object game: in it lies what the player gets.</summary>
public sealed class GiftTrunk : LevelPart
{
    /// <summary>The ids of the items, once for each piece.</summary>
    public List<int> Items = [];

    /// <summary>Where they lie, side by side around the middle.</summary>
    public List<SceneObject> Places = [];

    /// <summary>How much room there is from side to side.</summary>
    public float Width = 300;

    protected override void OnCreated()
    {
        float apart = MathF.Min(Width / Items.Count, Places[0].Size.X);
        foreach (var (number, item) in Items.Index())
        {
            var place = Places[number];
            (place.At, place.Size) = (new(apart * (number - (Items.Count - 1) / 2f), place.At.Y), place.Size * (apart / place.Size.X));
            if (BaseLevelManager.InventoryObjectManager.FindInventoryObject(item)?.Sprite is { } image) HiddenGameObjects.PutInto(place, image);
        }
    }

    public override IEnumerable<string> Check()
    {
        if (this.InScene<InventoryObjectManager>() is not { } inventory) yield break;
        if (Items.Count == 0) yield return "it is empty: Items names what the player gets";
        if (Items.Count > Places.Count) yield return $"it holds {Places.Count} things, not {Items.Count}";
        foreach (int item in Items.Where(item => inventory.FindInventoryObject(item) is null)) yield return $"there is no item {item}";
    }
}
