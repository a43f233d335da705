namespace Zeza_Common;

/// <summary>Lets things from a background glide to the middle of the screen before their name is shown.</summary>
public sealed class NewInventoryObjectManager : InventoryObjectManager;
