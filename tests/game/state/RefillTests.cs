/*
 * Checks when spins, the daily gift and the mini games' time and lives come back. Time reaches the
 * game in two ways: the tests hand a server time straight to CheckServerTime, or move the device's
 * clock through DeviceClock.Ahead. A first check leaves the stamp from which the next ones measure
 * a day, so each test makes that call before it uses anything up. Stamps in the future, stamps
 * that are no date and clocks put back are tried as well.
 */
using Orun_Plix;
using UTF;

namespace Zeza.Tests;

public class RefillTests
{
    static readonly DateTime Noon = new(2026, 3, 28, 12, 0, 0);

    [Theory] // spins left, minutes since the last refill, whether an ad paid for one more, the expert's game, spins afterwards
    [InlineData(0, 24 * 60, false, false, 5)]
    [InlineData(0, 24 * 60 - 1, false, false, 0)]
    [InlineData(0, 24 * 60, true, false, 6)]
    [InlineData(0, 24 * 60, true, true, 4)]
    [InlineData(8, 24 * 60, true, false, 8)]
    public void Spins_come_back_after_a_day_of_the_servers_time(int left, int minutes, bool bought, bool expert, int spins)
    {
        using var run = new GameRun();
        var game = run.Data.gameData;
        // Stamps the last refill at noon. The counts are set only after this call, so that nothing
        // it grants gets into the result.
        run.Data.CheckServerTime(Noon);
        (game.FreeSpinCount, game.FreeSpinBought, game.DifficultyExpert) = (left, bought, expert);
        // A full day of 1440 minutes fills up to 5, while 1439 give nothing. A bought spin comes
        // on top, 5 + 1 = 6, and the expert gets 4 with it. A refill never takes spins away: 8
        // stay 8.
        run.Data.CheckServerTime(Noon.AddMinutes(minutes));
        Assert.Equal(spins, game.FreeSpinCount);
    }

    [Fact]
    public void A_first_start_without_the_server_puts_nothing_off_for_good()
    {
        using var run = new GameRun();
        var game = run.Data.gameData;
        // DateTime.MinValue is also what DataManager.ExtractDateTime returns for a reply it can't
        // read.
        run.Data.CheckServerTime(DateTime.MinValue);
        Assert.Equal(5, game.FreeSpinCount);
        game.FreeSpinCount = 1;
        // More than two thousand years seem to have passed since the last check, yet the one spin
        // stays alone: the first real time only starts the day, which is over 24 hours later.
        run.Data.CheckServerTime(Noon);
        Assert.Equal(1, game.FreeSpinCount);
        run.Data.CheckServerTime(Noon.AddDays(1));
        Assert.Equal(5, game.FreeSpinCount);
    }

    [Fact]
    public void The_days_gift_may_be_taken_again_after_a_day()
    {
        using var run = new GameRun();
        run.Data.CheckServerTime(Noon);
        run.Data.gameData.DailyGiftOffer.completed = true;
        run.Data.CheckServerTime(Noon.AddHours(23));
        Assert.True(run.Data.gameData.DailyGiftOffer.completed);
        // A time one minute before the stamp must not give the gift back. Only a stamp that lies
        // far ahead, as in the test with the year 2099, is given up.
        run.Data.CheckServerTime(Noon.AddMinutes(-1)); // another clock
        Assert.True(run.Data.gameData.DailyGiftOffer.completed);
        run.Data.CheckServerTime(Noon.AddHours(24));
        Assert.False(run.Data.gameData.DailyGiftOffer.completed);
    }

    [Fact]
    public void Mini_games_get_their_time_and_lives_back_on_the_next_day()
    {
        using var run = new GameRun();
        run.Play(0.1f);
        var game = run.Data.gameData;
        (game.easyMemoryGameTimeData.timeDuration, game.lifeLeftBallShooterGame.lifeleft) = (12, 0);
        run.Data.SaveGameData();
        run.Play(0.1f);

        // A restart on the same day must keep the 12; only the day that is added below refills it.
        run.KillAndRestart();
        run.Play(0.1f);
        Assert.Equal(12, run.Data.gameData.easyMemoryGameTimeData.timeDuration);

        run.KillAndRestart();
        DeviceClock.Ahead = TimeSpan.FromHours(24);
        run.Play(0.1f);
        Assert.Equal((2700f, 5), (run.Data.gameData.easyMemoryGameTimeData.timeDuration, run.Data.gameData.lifeLeftBallShooterGame.lifeleft));
    }

    [Fact]
    public void What_was_taken_while_the_clock_was_wrong_comes_back_as_soon_as_it_is_right()
    {
        using var run = new GameRun();
        var game = run.Data.gameData;
        var wrong = new DateTime(2099, 1, 1);
        run.Data.CheckServerTime(wrong);
        // Ahead is an offset to the real time, so the device now shows 2099 as the server does,
        // and whatever is used up below gets its stamp there.
        DeviceClock.Ahead = wrong - DateTime.Now;
        run.Play(0.1f);
        (game.DailyGiftOffer.completed, game.FreeSpinCount, game.lifeLeftBallShooterGame.lifeleft, game.easyMemoryGameTimeData.timeDuration) = (true, 0, 0, 0);
        game.FreeSpinTimeSpan.Moment = wrong;
        UtilityClass.SetTimerForDailyPuzzle();

        DeviceClock.Ahead = TimeSpan.Zero;
        // Both stamps lie decades ahead of the right clock. Plain subtraction would make the
        // player wait as long, so the time left has to come out as zero.
        Assert.Equal((TimeSpan.Zero, 0), (game.LeftOf(game.DAILYPUZZLE), UtilityClass.CalculateTimeLeftRetSeconds(game.FreeSpinTimeSpan)));
        run.Data.CheckServerTime(DateTime.Now);
        // CheckServerTime brings back the gift and the spins; the mini games have checks of their
        // own, which are called here directly.
        run.Data.CheckMoveGameLifeLeft(game.lifeLeftBallShooterGame);
        run.Data.CheckPurchaseTimerEasyP1(game.easyMemoryGameTimeData);
        Assert.Equal((false, 5, 5, 2700f),
            (game.DailyGiftOffer.completed, game.FreeSpinCount, game.lifeLeftBallShooterGame.lifeleft, game.easyMemoryGameTimeData.timeDuration));
    }

    [Theory] // the hour of the last refill, the device's time now, whether the clock was put back
    [InlineData(10, "2026-03-28T09:59:00", true)]
    [InlineData(10, "2026-03-28T10:00:00", false)]
    [InlineData(10, "2026-03-29T09:00:00", false)]
    [InlineData(10, "2026-02-28T23:00:00", true)]
    public void A_clock_that_was_put_back_is_noticed(int hour, string now, bool cheated)
    {
        // The stamp is 10:40, but only its hour counts: 10:00 passes although it is 40 minutes
        // earlier, and 09:59 does not. The date goes before the hour, so 09:00 on the next day is
        // fine and 23:00 a month earlier is not.
        var saved = new ZezaCommonTimeSpan { Moment = Noon.Date.AddHours(hour).AddMinutes(40) };
        Assert.Equal(cheated, DataManager.IsCheated(saved, new ZezaCommonTimeSpan { Moment = UtilityClass.stringtoDateTime(now) }));
    }

    [Fact]
    public void A_stamp_that_is_no_date_is_set_anew_and_stops_no_other_check()
    {
        LoggedErrors.Expect("CHECK SPIN WHEEL ERROR : ");
        using var run = new GameRun();
        var (game, now) = (run.Data.gameData, new DateTime(2026, 5, 1, 12, 0, 0));
        // Month 13 makes the wheel's check fail and log its error. The gift's stamp must still be
        // set in the same call, which shows that the failure stays within the one check.
        game.FreeSpinWheelTimeSpan = new() { initialCheck = true, serverTimeChange = true, MonthData = 13 };
        run.Data.CheckServerTime(now);
        Assert.Equal((now, now), (game.FreeSpinWheelTimeSpan.Moment, game.DailyGiftOffer.Moment));
    }
}
