namespace Zeza_Common;

/// <summary>An object that moves when an item from the bar is dropped on it, without leaving a trace in the level's record.</summary>
public sealed class OnPlayAnimation : SelfAnimatedObject<InventorySlot>;
