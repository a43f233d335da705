namespace Zeza_Common;

/// <summary>An object that moves when a thing from the bag is dropped on it.</summary>
public sealed class HiddenObjectItemPlayAnimation : SelfAnimatedObject<HiddenObjectItem>;
