using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// What comes back every day: spins and the daily gift by the server's clock, mini games by the device's.
public sealed partial class DataManager
{
    static readonly TimeSpan Day = TimeSpan.FromSeconds(UtilityData.TwentyFourHour);

    // One that a poster has earned comes on top.
    int NewSpins => UtilityData.FREE_SPIN_COUNT + (gameData.FreeSpinBought ? 1 : 0);

    /// <summary>Gives a new player his spins although the server's time isn't known.</summary>
    public void FailedCheckFreeSpinWheel()
    {
        if (gameData.FreeSpinWheelTimeSpan.initialCheck) return;
        gameData.FreeSpinWheelTimeSpan.initialCheck = true; // the first time that comes only sets the stamp
        gameData.FreeSpinCount = UtilityData.FREE_SPIN_COUNT;
        SaveGameData();
    }

    public void CheckFreeSpinWheel(DateTime now)
    {
        UtilityData.FREE_SPIN_COUNT = gameData.DifficultyExpert ? 3 : 5;
        if (!GotServerTime) return;

        var stamp = gameData.FreeSpinWheelTimeSpan;
        if (stamp is { initialCheck: true, serverTimeChange: true } && IsSameDay(() => stamp.Moment, now, "CHECK SPIN WHEEL ERROR : ")) return;
        if (!stamp.initialCheck) gameData.FreeSpinCount = UtilityData.FREE_SPIN_COUNT;
        else if (stamp.serverTimeChange && gameData.FreeSpinCount <= UtilityData.FREE_SPIN_COUNT)
            gameData.FreeSpinCount = NewSpins;
        stamp.Moment = now;
        stamp.initialCheck = true;
        stamp.serverTimeChange = true;
        SaveGameData();
    }

    public void CheckDailyGift(DateTime now)
    {
        var stamp = gameData.DailyGiftOffer;
        if (stamp is { initialCheck: true, serverTimeChange: true } && IsSameDay(() => stamp.Moment, now, "CHECK DAILY GIFT ERROR : ")) return;
        if (stamp.initialCheck)
        {
            stamp.completed = false;
            gameData.CoinGiftProgress = gameData.KeyGiftProgress = gameData.TimerGiftProgress = gameData.LifeGiftProgress = 0;
        }
        stamp.Moment = now;
        stamp.initialCheck = true;
        stamp.serverTimeChange = true;
        SaveGameData();
    }

    /// <summary>Starts the day's wait after the last free spin.</summary>
    public void OnSpinCountOver() => AskServerTime(now =>
    {
        if (now == DateTime.MinValue) return;
        gameData.FreeSpinTimeSpan.Moment = now;
        SaveGameData();
    });

    /// <summary>Gives new spins when that wait is over, and tells whether it was.</summary>
    public void OnFreeSpinTimerOver(Action<bool> answer) => AskServerTime(now =>
    {
        if (now == DateTime.MinValue)
        {
            answer(false);
            return;
        }
        if (gameData.FreeSpinTimeSpan.Year == 0) gameData.FreeSpinTimeSpan.Moment = now; // there was no network when the wait began
        var over = !IsSameDay(() => gameData.FreeSpinTimeSpan.Moment, now, "CHECK SPIN WHEEL ERROR : ");
        if (over)
        {
            gameData.FreeSpinCount = NewSpins;
            gameData.FreeSpinTimeSpan = new ZezaTimeSpan();
            InvokeUIUpdate();
        }
        SaveGameData();
        answer(over);
    });

    /// <summary>Sets the play time of the timed mini game back once a day.</summary>
    public void CheckPurchaseTimerEasyP1(MemoryGameTimeData left)
    {
        if (IsNewDay(left)) left.timeDuration = UtilityData.timeDurationDefault_45min;
    }

    /// <summary>Sets the lives of the ball shooter back once a day.</summary>
    public void CheckMoveGameLifeLeft(LifeLeft left)
    {
        if (IsNewDay(left)) left.lifeleft = UtilityData.LifeleftDefault_5;
    }

    bool IsNewDay(TimeStampData stamp)
    {
        if (stamp.initialCheck && IsSameDay(() => stamp.Moment, DeviceClock.Now, "The stamp of a mini game is no date: ")) return false;
        (stamp.Moment, stamp.initialCheck) = (DeviceClock.Now, true);
        SaveGameData();
        return true;
    }

    /// <summary>Whether less than a day has passed since a stamp. One that is no date counts as long ago, so that it is set anew.</summary>
    static bool IsSameDay(Func<DateTime> stamp, DateTime now, string fault)
    {
        try { return UtilityClass.Left(stamp(), Day, now) > TimeSpan.Zero; }
        catch (ArgumentOutOfRangeException e)
        {
            Log.Error(fault + e);
            return false;
        }
    }

    /// <summary>Notes a player whose clock stands before the hour of his last refill.</summary>
    public void CheckSpinWheelIsCheated()
    {
        if (!IsCheated(gameData.FreeSpinWheelTimeSpan, new ZezaCommonTimeSpan { Moment = DeviceClock.Now })) return;
        gameData.cheated = true;
        UtilityClass.AnalyticsCheatedPerson();
        SaveGameData();
    }

    public static bool IsCheated(ZezaCommonTimeSpan saved, ZezaCommonTimeSpan current) => Hour(current).CompareTo(Hour(saved)) < 0;

    static (int, int, int, int) Hour(TimeStampData stamp) => (stamp.YearData, stamp.MonthData, stamp.DateData, stamp.HourData);
}
