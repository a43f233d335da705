using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The gift of the day: four cabinets, each with a free drawer and four that posters open.</summary>
public sealed class DailyGiftPage : ListeningComponent
{
    const int PageCount = 3;

    /// <summary>One for each kind, in their order; four of them stand open.</summary>
    public List<GiftCabinet> Cabinets = [];

    /// <summary>The cabinets, and last the panel about the next gift. Two are seen at a time.</summary>
    public List<SceneObject> DailyGiftPages = [];
    public Vec LeftPoint, RightPoint;

    /// <summary>The arrows, and under each of them pictures of the panels that it leads to.</summary>
    public required GiftArrow Left, Right;

    public Throbber? LoadingThrobber;

    int PageIndex;
    List<SceneObject> openPanels = [];
    GiftTrack? waitsForPoster;

    // Free drawers with gold or keys that were emptied since the menu has opened.
    int claimCount;

    protected override void OnShown()
    {
        Listen(Manager.OnUIUpdate, UpdateUI);
        Listen(Manager.OnDailyGiftAdWatched, OnDailyGiftAdWatched);
        Listen(Manager.OnGoldCoinCollectEffect, amount => Fly(GiftKind.Gold, amount));
        Listen(Manager.OnKeyCollectEffect, amount => Fly(GiftKind.Key, amount));
        Listen(Manager.OnTimerCollectEffect, amount => Fly(GiftKind.Timer, amount));
        Listen(Manager.OnLifeCollectEffect, amount => Fly(GiftKind.Life, amount));
        openPanels = DailyGiftPages.FindAll(panel => panel.Get<GiftCabinet>() is not { } cabinet || GiftTrack.Open.Contains(cabinet.Track));
        foreach (var cabinet in Cabinets) cabinet.Fill();
        TurnTo(0);
    }

    public void ShowDailyGift()
    {
        Get<Furniture>()!.Open();
        NativeNotificationController.Instance?.ScheduleAndroidNotification();
    }

    public void HideDailyGift()
    {
        var furniture = Get<Furniture>()!;
        if (!Active || furniture.Closing) return;
        CompleteDailyGift();
        Manager.InvokeUIUpdate();
        furniture.Close();
        UtilityClass.AnalyticsDailyReward(Taken(GiftKind.Gold), Taken(GiftKind.Key), Taken(GiftKind.Timer), Taken(GiftKind.Life), 0, 0, 0, 0);
    }

    static int Taken(GiftKind kind) => GiftTrack.Open.Contains(GiftTrack.Of(kind)) ? GiftTrack.Of(kind).CollectCount : 0;

    public void CompleteDailyGift()
    {
        Game.DailyGiftOffer.completed = true;
        Manager.SaveGameData();
    }

    int PageBefore => (PageIndex + PageCount - 1) % PageCount;
    int PageAfter => (PageIndex + 1) % PageCount;

    public void GoToLeftPage() => TurnTo(PageBefore);
    public void GoToRightPage() => TurnTo(PageAfter);

    // Beside the fifth panel the first one stands again.
    List<SceneObject> PanelsOf(int page) => [openPanels[2 * page], openPanels[(2 * page + 1) % openPanels.Count]];

    void TurnTo(int page)
    {
        PageIndex = page;
        var panels = PanelsOf(page);
        (panels[0].At, panels[1].At) = (LeftPoint, RightPoint);
        foreach (var panel in DailyGiftPages) panel.Shown = panels.Contains(panel);
        UpdateUI();
    }

    bool HasFree(int page) => PanelsOf(page).Exists(panel => panel.Get<GiftCabinet>() is { Track.Progress: 0 });

    public void UpdateUI()
    {
        foreach (var cabinet in Cabinets)
        {
            cabinet.ShowBalance();
            cabinet.ShowDrawers();
        }
        Left.Show(PanelsOf(PageBefore), HasFree(PageBefore));
        Right.Show(PanelsOf(PageAfter), HasFree(PageAfter));
    }

    public void OnFreeClaim(GiftKind kind)
    {
        var track = GiftTrack.Of(kind);
        if (track.Progress > 0) return;
        EmptyNext(track);
        track.ReportFree?.Invoke();
        if (kind is GiftKind.Gold or GiftKind.Key)
        {
            claimCount++;
            CompleteDailyGift();
        }
        if (kind == GiftKind.Gold) UtilityClass.AnalyticsDailyRewardCount(++Game.dailyrewardCount);
        Collect(kind, Cabinets.Find(cabinet => cabinet.Kind == kind)!.FreeCount);
    }

    static void EmptyNext(GiftTrack track)
    {
        if (GiftTrack.FreeLeft == GiftTrack.Open.Length) CountDay();
        track.EmptyNext();
    }

    static void CountDay()
    {
        Game.achievementData.DayCountDailyReward++;
        AchievementManager.Instance?.CommonAchievements_44();
    }

    /// <summary>Asks for a poster for the next drawer of a cabinet.</summary>
    public void OnDailyGiftClaim(GiftKind kind)
    {
        waitsForPoster = GiftTrack.Of(kind);
        PosterOrder.Place(this, LoadingThrobber, PosterReward.DailyGift, PosterOrder.FromStoreSlot);
    }

    public void OnDailyGiftAdWatched()
    {
        if (waitsForPoster is not { NextStep: { } step } track) return;
        waitsForPoster = null;
        int taken = track.CollectCount;
        track.Progress++;
        Manager.SaveGameData();
        if (track.CollectCount == taken)
        {
            UpdateUI();
            return;
        }
        track.Opened();
        track.ReportStep?.Invoke(step.AdCount);
        Collect(track.Kind, step.Draw());
    }

    public void Key5Claim() => ClaimKeys(5);
    public void Key10Claim() => ClaimKeys(10);

    void ClaimKeys(int count)
    {
        EmptyNext(GiftTrack.Of(GiftKind.Key));
        Collect(GiftKind.Key, count);
    }

    /// <summary>The page closes by itself for who has taken either gold or keys; who has taken both sees the rest.</summary>
    public void CheckAutoClose()
    {
        if (claimCount == 1) HideDailyGift();
    }

    void Collect(GiftKind kind, int amount)
    {
        GiftTrack.Of(kind).Add(amount);
        PageSounds.Play("drawer");
        Cabinets[(int)kind].ShowDrawers();
        Fly(kind, amount);
    }

    void Fly(GiftKind kind, int amount)
    {
        var cabinet = Cabinets[(int)kind];
        cabinet.Effect.ScaleAndMove(() =>
        {
            Manager.InvokeUIUpdate();
            if (cabinet.Active) CheckAutoClose(); // who has turned the page has cut the flight off
        }, amount);
    }
}
