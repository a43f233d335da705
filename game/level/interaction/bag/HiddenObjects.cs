using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A thing that a level keeps in its bag.</summary>
public sealed class HiddenObjects
{
    public string Name = "";

    /// <summary>What kind of thing it is, for the steps that wait for one.</summary>
    [Unique]
    public int UniqueID = -1;

    /// <summary>Its place in the bag.</summary>
    public int SlotIndex = -1;

    /// <summary>The text that a tap shows, by its key.</summary>
    public string LocalizationText = "";

    public Image? Sprite;

    /// <summary>Its picture, made when the bag is created.</summary>
    public HiddenObjectItem HiddenObjectItem { get; internal set; } = null!;
}
