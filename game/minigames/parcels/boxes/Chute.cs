using Zeza.Engine;

namespace Zeza_Common.VoviDidud;

/// <summary>The letter chute: swallows whatever comes to rest on it, until it is full.</summary>
public sealed class Chute : Box
{
    /// <summary>How many boxes it still takes, and its counter.</summary>
    public int DestroyableCount;
    public Label? CountText;

    int? startDestroyableCount;

    private protected override void SetBack()
    {
        startDestroyableCount ??= DestroyableCount;
        Count(startDestroyableCount.Value);
    }

    internal override void Carry(LooseBox box)
    {
        if (DestroyableCount == 0) return;
        box.selfDestroy(canCount: true, this);
        Count(DestroyableCount - 1);
        Bounce();
        if (DestroyableCount == 0) Close();
    }

    void Count(int left)
    {
        DestroyableCount = left;
        CountText?.Text = $"{left}";
    }

    void Close()
    {
        selfDestroy(canCount: true);
        var full = manager.addToTempBoxes(manager.levelObjects[Codes.FullChute], Centre);
        full.Scale = Vec.One * manager.screenGrid.cellWidth;
        full.Get<Box>()!.Begin(manager, i, j);
    }
}
