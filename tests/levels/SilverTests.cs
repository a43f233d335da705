/*
 * Visits the levels that have silver, takes it by real taps and checks that it stays taken. Visit
 * clears the way to a piece before it taps, so a failure means that something in the room itself
 * lies over it. The other tests use level 396 to look at restarts, at a reset and at the counters.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>What lies about in the rooms of the story.</summary>
public sealed class SilverTests
{
    /// <summary>
    /// The folder that holds a silver.part must be named by the bare number of its level, or the
    /// parsing throws.
    /// </summary>
    public static TheoryData<int> Levels => [.. Directory.GetFiles(Path.Combine(new StageOptions().ContentFolder, "levels"), "silver.part", SearchOption.AllDirectories)
        .Select(file => int.Parse(Path.GetFileName(Path.GetDirectoryName(file)!)))];

    sealed class Visit(int number) : RealLevel(number, settling: 0.2f)
    {
        /// <summary>
        /// Coins come before keys, and the list is read from the scene at each call, so it also
        /// fits after the level has been opened again.
        /// </summary>
        public IEnumerable<SceneObject> Silver =>
            [.. Find<SilverManager>().SilverCoins.Select(coin => coin.SilverCoinButton!.Object), .. Find<SilverManager>().SilverKeys.Select(key => key.SilverKeyButton!.Object)];

        /// <summary>Taps the middle of something in whichever room it lies, without its story: an edge that looks out from under a cover isn't enough.</summary>
        public void Take(SceneObject thing)
        {
            Do(() => Hub.ChangeToBG(Hub.BGs.FindIndex(room => room.Tree().Contains(thing)), false));
            Do(() => Stage.Scenes.Main!.Objects().Where(cover => cover.Order >= 60).ToList().ForEach(cover => cover.Hide()));
            // The comma parts x from y, so a culture that writes decimals with a comma would spoil
            // the step.
            Do(FormattableString.Invariant($"tap {thing.At.X},{thing.At.Y}; wait 0.1"));
        }
    }

    [Theory, MemberData(nameof(Levels))]
    public void Nothing_keeps_the_player_from_the_silver(int number)
    {
        using var level = new Visit(number);
        level.Open();
        foreach (var thing in level.Silver)
        {
            Assert.True(thing.Shown);
            level.Take(thing);
            Assert.False(thing.Shown, $"{thing.Name} can't be taken, {level.Stage.Pointer.Under(thing.At)} lies over it");
        }
    }

    [Fact]
    public void Silver_is_had_once_however_often_the_level_begins_anew()
    {
        using var level = new Visit(396);
        level.Open();
        level.Take(level.Silver.First());
        level.KillAndOpen();
        Assert.Equal([false, true, true], level.Silver.Select(thing => thing.Shown));

        // A reset starts the level over but must not bring back silver that has been taken: the
        // first piece stays hidden, the other two are there.
        level.Do(() => level.Hub.MainContainerLevelManager.OnLevelReset());
        level.Open();
        Assert.Equal([false, true, true], level.Silver.Select(thing => thing.Shown));
    }

    [Fact]
    public void Without_the_shell_both_counters_come_for_what_is_found_in_one_go_and_leave_again()
    {
        using var level = new Visit(396);
        level.Open();
        var game = level.Hub.MainContainerLevelManager.GameManager;
        (game.BaseGameManager, game.ZezaDataManager.BaseDataManager) = (null, null);
        var silver = level.Find<SilverManager>();
        level.Do(() => silver.OnCollectSilverCoin(1));
        level.Do(() => silver.OnCollectSilverKey(1));
        // Both counters must be up together after one second and both gone 2.5 seconds later.
        level.Do("wait 1; text #purse/t-silver 10; text #purse/t-silver-keys 2");
        Assert.AllTrue(level.Thing("#purse/silver").Shown, level.Thing("#purse/silver-keys").Shown);
        level.Do("wait 2.5");
        Assert.NoneTrue(level.Thing("#purse/silver").Shown, level.Thing("#purse/silver-keys").Shown);
    }
}
