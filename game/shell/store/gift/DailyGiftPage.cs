using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The gift of the day: four cabinets, each with a free drawer and four that posters open.</summary>
public sealed class DailyGiftPage : ListeningComponent
{
    const float SecondsToSeeIt = 1;

    /// <summary>One for each kind, in their order; four of them stand open.</summary>
    public List<GiftCabinet> Cabinets = [];

    /// <summary>The cabinets, of which two are seen at a time, and the panel about the next gift, which stands alone.</summary>
    public List<SceneObject> DailyGiftPages = [];
    public Vec LeftPoint, RightPoint;

    /// <summary>Sleeps on the right cabinet.</summary>
    public required SceneObject Cat;

    /// <summary>The arrows, and under each of them pictures of the panels that it leads to.</summary>
    public required GiftArrow Left, Right;

    public Throbber? LoadingThrobber;

    int PageIndex;
    List<SceneObject> openPanels = [];
    GiftTrack? waitsForPoster;

    protected override void OnShown()
    {
        Listen(Manager.OnUIUpdate, UpdateUI);
        Listen(Manager.OnDailyGiftAdWatched, OnDailyGiftAdWatched);
        Listen(Manager.OnGoldCoinCollectEffect, amount => Fly(GiftKind.Gold, amount));
        Listen(Manager.OnKeyCollectEffect, amount => Fly(GiftKind.Key, amount));
        Listen(Manager.OnTimerCollectEffect, amount => Fly(GiftKind.Timer, amount));
        Listen(Manager.OnLifeCollectEffect, amount => Fly(GiftKind.Life, amount));
        openPanels = DailyGiftPages.FindAll(panel => panel.Get<GiftCabinet>() is not { } cabinet || GiftTrack.Open.Contains(cabinet.Track));
        TurnTo(0);
    }

    public void ShowDailyGift()
    {
        Get<Furniture>()!.Open();
        NativeNotificationController.Instance?.ScheduleAndroidNotification();
    }

    public void HideDailyGift()
    {
        if (!Active) return;
        CompleteDailyGift();
        Manager.InvokeUIUpdate();
        Get<Furniture>()!.Close();
        UtilityClass.AnalyticsDailyReward(Taken(GiftKind.Gold), Taken(GiftKind.Key), Taken(GiftKind.Timer), Taken(GiftKind.Life), 0, 0, 0, 0);
    }

    static int Taken(GiftKind kind) => GiftTrack.Open.Contains(GiftTrack.Of(kind)) ? GiftTrack.Of(kind).CollectCount : 0;

    public void CompleteDailyGift()
    {
        Game.DailyGiftOffer.completed = true;
        Manager.SaveGameData();
    }

    // The clock for the next gift hangs behind the last free drawer of this one.
    static int PageCount => GiftTrack.FreeLeft > 0 ? 2 : 3;

    int PageBefore => (PageIndex + PageCount - 1) % PageCount;
    int PageAfter => (PageIndex + 1) % PageCount;

    public void GoToLeftPage() => TurnTo(PageBefore);
    public void GoToRightPage() => TurnTo(PageAfter);

    List<SceneObject> PanelsOf(int page) => [.. openPanels.Skip(2 * page).Take(2)];

    void TurnTo(int page)
    {
        PageIndex = page;
        var panels = PanelsOf(page);
        if (panels is [var left, var right]) (left.At, right.At) = (LeftPoint, RightPoint);
        else panels[0].At = (LeftPoint + RightPoint) / 2;
        Cat.Shown = panels.Count == 2;
        foreach (var panel in DailyGiftPages) panel.Shown = panels.Contains(panel);
        UpdateUI();
    }

    IEnumerable<GiftCabinet> CabinetsOf(int page) => PanelsOf(page).Select(panel => panel.Get<GiftCabinet>()).OfType<GiftCabinet>();

    bool HasFree(int page) => CabinetsOf(page).Any(cabinet => cabinet.Track.Progress == 0);

    // The page stays where the player can still take something; an arrow nods if there is more for nothing behind it.
    void ShowTheRest()
    {
        int[] rest = [.. Enumerable.Range(0, PageCount).Where(page => CabinetsOf(page).Any(cabinet => !cabinet.Track.IsEmpty))];
        if (rest is [var other] && other != PageIndex) TurnTo(other);
        else if (!HasFree(PageIndex))
        {
            Left.Nod();
            Right.Nod();
        }
    }

    public void UpdateUI()
    {
        foreach (var cabinet in Cabinets)
        {
            cabinet.ShowBalance();
            cabinet.ShowDrawers();
        }
        // Of two pages one lies before the other.
        Left.Show(PanelsOf(PageBefore), HasFree(PageBefore), leads: PageBefore < PageIndex || PageCount > 2);
        Right.Show(PanelsOf(PageAfter), HasFree(PageAfter), leads: PageAfter > PageIndex || PageCount > 2);
    }

    public void OnFreeClaim(GiftKind kind)
    {
        var track = GiftTrack.Of(kind);
        if (track.Progress > 0) return;
        if (GiftTrack.FreeLeft == GiftTrack.Open.Length) CountDay();
        track.Progress = 1;
        track.ReportFree?.Invoke();
        if (kind is GiftKind.Gold or GiftKind.Key) CompleteDailyGift();
        if (kind == GiftKind.Gold) UtilityClass.AnalyticsDailyRewardCount(++Game.dailyrewardCount);
        Collect(kind, track.Free());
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
        track.ReportStep?.Invoke(step.AdCount);
        Collect(track.Kind, step.Draw());
    }

    public void Key5Claim() => Collect(GiftKind.Key, 5);
    public void Key10Claim() => Collect(GiftKind.Key, 10);

    /// <summary>The page closes by itself once the day's last drawer is empty.</summary>
    public void CheckAutoClose()
    {
        if (GiftTrack.Open.All(track => track.IsEmpty)) HideDailyGift();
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
            if (!cabinet.Active) return; // who has turned the page wants to see more
            CheckAutoClose();
            After(SecondsToSeeIt, () =>
            {
                if (cabinet.Active && !CabinetsOf(PageIndex).Any(other => other.Effect.IsProcessing)) ShowTheRest();
            });
        }, amount);
    }
}
