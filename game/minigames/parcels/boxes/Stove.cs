namespace Zeza_Common.VoviDidud;

/// <summary>The stove: burns what comes to rest on it. A burnt parcel loses the try.</summary>
public sealed class Stove : Box
{
    internal override void Carry(LooseBox box)
    {
        box.selfDestroy(canCount: false, this);
        if (box.isDestroyable) manager.Lose(0.5f);
    }
}
