using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A thing to find in a hidden-object game, and its place among the things found.</summary>
public sealed class HiddenGameObjects
{
    /// <summary>In the picture, with the button that tells of the find.</summary>
    public SceneObject HiddenGameObject = null!;

    /// <summary>Shown in its slot once it is found.</summary>
    public SceneObject SlotGameObject = null!;

    /// <summary>Its silhouette in the slot.</summary>
    public SceneObject AlphaSlotObject = null!;

    /// <summary>Shows the place of its slot, and puts the thing's own picture into a slot that has none, as large as it fits.</summary>
    internal void FillSlot()
    {
        SlotGameObject.Parent?.Show();
        if (HiddenGameObject.Get<Picture>()?.Image is not { } image) return;
        foreach (var slot in new[] { SlotGameObject, AlphaSlotObject })
            if (slot.Get<Picture>() is { Image: null }) PutInto(slot, image);
    }

    /// <summary>Puts a picture into a place, as large as it fits.</summary>
    internal static void PutInto(SceneObject place, Image image)
    {
        var picture = place.Get<Picture>()!;
        (picture.Image, picture.Fill) = (image, 1);
        place.Size = image.Size * MathF.Min(place.Size.X / image.Size.X, place.Size.Y / image.Size.Y);
    }
}

/// <summary>Things of a hidden-object game that are searched for together.</summary>
public sealed class HiddenGameSplits
{
    /// <summary>Their places in the game's list.</summary>
    public List<int> HiddenGameObjectIndex = [];

    public int collectCount;

    /// <summary>Its turn has come, also when the level is opened again: for what is to be opened on the way to its things.</summary>
    public SceneEvent OnOffered = new();
}
