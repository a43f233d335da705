using Zeza.Engine;

namespace Zeza_Common.VoviDidud;

/// <summary>A flap: hangs over a cell and opens one way only. Nothing is swiped down through it, yet boxes fall past it.</summary>
public sealed class Flap : Box
{
    /// <summary>Whom it stops: who is swiped to the left, or to the right.</summary>
    public bool isLeftBlock, isRightBlock;

    internal bool Stops(char way) => way switch
    {
        BoxSwipe.Left => isLeftBlock,
        BoxSwipe.Right => isRightBlock,
        _ => true,
    };

    // The pointer must reach a parcel that stands under it.
    private protected override void SetBack() => Get<Collider>()?.On = false;
}
