/*
 * Plays diaries again step by step and fails where what is seen, heard or kept differs from them.
 * Each test builds its own level or evening and hands its Do to a Diary, which calls it for each
 * step in the named file.
 */
namespace Zeza.Tests;

/// <summary>What changes with each step of a player is what did when the diary was found right.</summary>
[Collection(nameof(Depot))]
public sealed class DiaryTests(Depot depot)
{
    [Fact]
    public void In_the_level_Midnight()
    {
        using var level = new ClockLevel(greeted: false);
        level.Wallet.BaseDataManager!.AddGoldCoinCount(100, 0);
        level.Play(1);
        new Diary("midnight").Compare(() => level.Stage, level.Do);
    }

    [Fact]
    public void How_a_close_up_flies()
    {
        using var level = new ClockLevel();
        new Diary("close-up", closely: true).Compare(() => level.Stage, level.Do);
    }

    [Fact]
    public void An_evening_in_the_menu()
    {
        using var evening = new Evening(depot);
        // The stage is asked for through a function because a "restart" step puts another one in
        // its place.
        new Diary("menu", keeps: true).Compare(() => evening.Stage, evening.Do);
    }

    [Theory]
    [InlineData("shelves")]
    [InlineData("kiosk")]
    [InlineData("level")]
    [InlineData("line")]
    public void One_who_knows_the_house(string diary)
    {
        LoggedErrors.AllowOutage();
        using var evening = new Evening(depot, "Ada");
        new Diary(diary, keeps: true).Compare(() => evening.Stage, evening.Do);
    }

    [Fact]
    public void Friends_take_turns()
    {
        using var evening = new Evening(depot, "Ada", "Bruno", "Cleo");
        // Given the exchange, the diary also tells requests, and calls invented ids #1, #2 by
        // turn.
        new Diary("friends", keeps: true, evening.Exchange).Compare(() => evening.Stage, evening.Do);
    }
}
