using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Shows one track of the daily gift as a cabinet; a lantern hangs at the drawer that is next.</summary>
public sealed class GiftCabinet : Component
{
    public GiftKind Kind;

    public required Label CountText;
    public required Button FreeClaimButton;

    /// <summary>What lies in the top drawer, and the tick that is left of it. As many things as there are places lie side by side, more are a heap.</summary>
    public required SceneObject Heap, FreeClaimed;
    public List<Picture> Things = [];

    public List<GiftDrawer> Drawers = [];
    public required SceneObject CurrentPoint;
    public required Picture FillImage;
    public required CollectEffect Effect;

    float? firstPoint;

    protected override void OnStarted()
    {
        if (Enum.TryParse(Kind.ToString(), out Currency currency)) CounterTag.Hang(CountText.Object.Parent!, currency);
    }

    internal GiftTrack Track => GiftTrack.Of(Kind);

    DailyGiftPage Page => Object.GetInParents<DailyGiftPage>()!;

    public void ClaimFree() => Page.OnFreeClaim(Kind);
    internal void ClaimStep() => Page.OnDailyGiftClaim(Kind);

    /// <summary>What the free drawer holds.</summary>
    internal int FreeCount { get; private set; }

    /// <summary>The page opens. How much gold is free stays as it was when it did so first.</summary>
    internal void Fill()
    {
        if (Kind != GiftKind.Gold || FreeCount == 0) FreeCount = Track.Free();
    }

    internal void ShowBalance() => CountText.Text = Track.Balance;

    internal void ShowDrawers()
    {
        int taken = Track.CollectCount, free = FreeCount;
        FreeClaimed.Shown = taken > 0;
        FreeClaimButton.Object.Shown = !FreeClaimed.Shown;
        Heap.Shown = !FreeClaimed.Shown && free > Things.Count;
        foreach (var (i, thing) in Things.Index())
        {
            thing.Image = Effect.Token;
            thing.Object.Shown = !FreeClaimed.Shown && !Heap.Shown && i < free;
        }
        FreeClaimButton.Label?.Text = LocalizationManager.Count($"Gift_Take_{Kind}", free);
        for (int i = 0; i < Drawers.Count; i++) Drawers[i].Show(Track.Steps[i], Track.TotalWatched(i), open: taken > i, Effect.Token);

        int next = Math.Clamp(taken - 1, 0, Drawers.Count - 1);
        firstPoint ??= CurrentPoint.At.Y;
        CurrentPoint.At = new Vec(CurrentPoint.At.X, firstPoint.Value + Drawers[next].Object.At.Y - Drawers[0].Object.At.Y);
        FillImage.Fill = Math.Min(1, taken / (float)Drawers.Count);
    }
}
