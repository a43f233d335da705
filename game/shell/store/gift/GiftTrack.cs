using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>What a cabinet of the daily gift holds.</summary>
public enum GiftKind { Gold, Key, Timer, Life, Hint, Skip }

/// <summary>A drawer that posters open: what is in it, or between which two amounts that is drawn, and how many posters it takes.</summary>
sealed record RewardType(int RewardValue, int AdCount, int AtMost = 0)
{
    public int Draw() => Stage.Current.Chance.Next(RewardValue, Math.Max(RewardValue, AtMost) + 1);
}

/// <summary>The rules of one cabinet: a free drawer, then four that open one after the other.</summary>
sealed class GiftTrack
{
    public static readonly GiftTrack[] All =
    [
        new()
        {
            Kind = GiftKind.Gold, Steps = [new(4, 1), new(4, 1), new(5, 2), new(5, 3, AtMost: 9)],
            Free = () => Game.GoldCoinCount < 30 ? 10 : 5,
            Add = coins => Manager.AddGoldCoinCount(coins, -1),
            Opened = () => Manager.DailyGiftPurchaseCoin(),
            ReportFree = UtilityClass.AnalyticsDailyCoinFree, ReportStep = UtilityClass.AnalyticsDailyCoinAds,
        },
        new()
        {
            Kind = GiftKind.Key, Steps = [new(1, 1), new(1, 1), new(1, 2), new(1, 3)],
            Free = () => Math.Max(1, 3 - Game.KeyCount),
            Add = keys => Manager.AddKeyCount(keys, -1),
            Opened = () => Manager.DailyGiftPurchaseKey(),
            ReportFree = UtilityClass.AnalyticsDailyKeyFree, ReportStep = UtilityClass.AnalyticsDailyKeyAds,
        },
        new()
        {
            Kind = GiftKind.Timer, Steps = [new(30, 1), new(30, 1), new(45, 2), new(60, 3)],
            Free = () => 45,
            Add = minutes => Manager.AddTimerCount(minutes * 60, -1),
            Opened = () => Manager.DailyGiftPurchaseTimer1(),
            ReportFree = UtilityClass.AnalyticsDailyTimerFree, ReportStep = UtilityClass.AnalyticsDailyTimerAds,
        },
        new()
        {
            Kind = GiftKind.Life, Steps = [new(3, 1), new(3, 1), new(5, 2), new(7, 3)],
            Free = () => 5,
            Add = lives => Manager.AddLifeCount(lives, -1),
            Opened = () => Manager.DailyGiftPurchaseLife(),
            ReportFree = UtilityClass.AnalyticsDailyLifeFree, ReportStep = UtilityClass.AnalyticsDailyLifeAds,
        },
        new()
        {
            Kind = GiftKind.Hint, Steps = [new(1, 1), new(1, 1), new(1, 2), new(1, 3)],
            Free = () => 1,
            Add = hints => Manager.AddHintCount(hints, -1),
            Opened = () => Manager.DailyGiftPurchaseTimer1(),
        },
        new()
        {
            Kind = GiftKind.Skip, Steps = [new(1, 1), new(1, 1), new(1, 2), new(1, 3)],
            Free = () => 1,
            Add = skips => Manager.AddSkipCount(skips, -1),
            Opened = () => Manager.DailyGiftPurchaseLife(),
        },
    ];

    /// <summary>The four cabinets that stand open: hints and skips take the places of time and lives while no game takes these.</summary>
    public static GiftTrack[] Open =>
    [
        Of(GiftKind.Gold), Of(GiftKind.Key),
        Of(UtilityClass.TimeIsTaken ? GiftKind.Timer : GiftKind.Hint),
        Of(UtilityClass.LivesAreTaken ? GiftKind.Life : GiftKind.Skip),
    ];

    public required GiftKind Kind { get; init; }
    public required RewardType[] Steps { get; init; }

    /// <summary>What the free drawer holds for this player now.</summary>
    public required Func<int> Free { get; init; }
    public required Action<int> Add { get; init; }

    /// <summary>Counts a drawer that posters have opened; cabinets in the same place share the count.</summary>
    public required Action Opened { get; init; }
    public Action? ReportFree { get; init; }
    public Action<int>? ReportStep { get; init; }

    static DataManager Manager => DataManager.Instance;
    static GameData Game => Manager.gameData;

    public static GiftTrack Of(GiftKind kind) => All[(int)kind];

    /// <summary>How many free drawers are still full today.</summary>
    public static int FreeLeft => Open.Count(track => track.Progress == 0);

    /// <summary>The day's progress as it is saved: one for the free drawer, and one for each poster since. Cabinets in the same place share it.</summary>
    public ref int Progress
    {
        get
        {
            switch (Kind)
            {
                case GiftKind.Gold: return ref Game.CoinGiftProgress;
                case GiftKind.Key: return ref Game.KeyGiftProgress;
                case GiftKind.Timer or GiftKind.Hint: return ref Game.TimerGiftProgress;
                default: return ref Game.LifeGiftProgress;
            }
        }
    }

    /// <summary>How many drawers have been emptied today, the free one included.</summary>
    public int CollectCount => Math.Min(Progress, 1) + Steps.Where((step, i) => TotalWatched(i) == step.AdCount).Count();

    public int TotalWatched(int step) => Math.Clamp(Progress - 1 - Steps.Take(step).Sum(s => s.AdCount), 0, Steps[step].AdCount);

    /// <summary>The drawer that the next poster counts for; none before the free one is taken, and after the last.</summary>
    public RewardType? NextStep => Steps.ElementAtOrDefault(CollectCount - 1);

    /// <summary>Counts the next drawer as emptied, however many posters it still asks for.</summary>
    public void EmptyNext() => Progress = 1 + Steps.Take(CollectCount).Sum(step => step.AdCount);

    /// <summary>What the cabinet's counter reads. Five lives or fewer come back every day by themselves, and count as none.</summary>
    public string Balance => Kind switch
    {
        GiftKind.Gold => $"{Game.GoldCoinCount}",
        GiftKind.Key => $"{Game.KeyCount}",
        GiftKind.Hint => $"{Game.HintCount}",
        GiftKind.Skip => $"{Game.SkipCount}",
        GiftKind.Timer => UtilityClass.SecondsToHoursFormat((int)Game.easyMemoryGameTimeData.timeDuration),
        _ => Game.lifeLeftBallShooterGame.lifeleft is var lives && (lives > 5 || CollectCount == 1) ? $"{lives}" : "0",
    };
}
