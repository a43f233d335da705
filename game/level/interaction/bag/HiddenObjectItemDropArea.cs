namespace Zeza_Common;

/// <summary>The place in the scene that takes one thing, and moves then; the level goes on meanwhile.</summary>
public sealed class HiddenObjectItemDropArea : SelfAnimatedObject<HiddenObjectItemDrag>
{
    /// <summary>The thing it takes.</summary>
    public HiddenObjectItemDrag HiddenObjectItemDrag = null!;

    protected override bool HoldsLevel => false;
    protected override bool TakesThings(AnimationType step) => true;
    protected override bool WaitsFor(AnimationType step, HiddenObjectItemDrag dropped) => dropped == HiddenObjectItemDrag;
}
