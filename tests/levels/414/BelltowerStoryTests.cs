/*
 * Checks which events of level 414 happen once and which results last, by telling a step, waiting,
 * and opening the level again. The waits before KillAndOpen matter, because they let the delayed
 * results happen before the level is left.
 */
using Zeza_Common.Zeza_Level_414;

namespace Zeza.Tests;

/// <summary>What the tower remembers between two visits.</summary>
public sealed class BelltowerStoryTests : Belltower
{
    const int EarCoin = 11, Hammer = 7;

    [Fact]
    public void The_ticket_machine_comes_by_itself_four_seconds_after_the_first_task()
    {
        Open();
        // Looks at 2.5 and 5 seconds, on either side of the four. After the reopening six seconds
        // pass without the panel.
        Do("wait 2.5; hidden #view-panel; wait 2.5; see #view-panel");
        KillAndOpen();
        Do("wait 6; hidden #view-panel");
    }

    [Fact]
    public void The_solved_lock_turns_the_heart_off()
    {
        Resume(Belfry, "TriangleEnables");
        LookAt(Belfry, 18);
        Tell("Triangleslovingcompleted");
        // The dark comes first and the task is saved only later, between four and eight seconds
        // after the step.
        Do("wait 4; see #dark");
        Assert.False(IsSaved("twoTask1Completed"));
        Do("wait 4");
        Assert.True(IsSaved("twoTask1Completed"));
    }

    [Fact]
    public void What_has_opened_once_does_not_open_again_and_the_climb_is_climbed_for_good()
    {
        Resume(Porch);
        Tell("dragsolvingcompleted");
        Do("wait 8");
        // Kept to compare with the count after reopening, which would be higher if the same things
        // opened again.
        int seen = Hub.ProgressManager.currentObjectCount;
        KillAndOpen();
        Do("wait 4");
        Assert.Equal((seen, true), (Hub.ProgressManager.currentObjectCount, Thing("#to-climb").Shown));
        Tell("minigamecompleted");
        Do("wait 1");
        KillAndOpen();
        Assert.Equal(Belfry, Hub.CurrentBGIndex);
    }

    [Fact]
    public void Whoever_skips_the_machine_gets_both_coins_and_can_pay_it_no_more()
    {
        Resume(Belfry, "OnAllCoinDragged");
        LookAt(Belfry, 13);
        var script = Find<LevelManager_414>();
        Assert.True(script.canPlayCoinProcess);
        Do(The<Zeza_Common.Zeza_Level_414.CoinProcess.CoinMachineProcess>("#zoom-mouth").Skip);
        Do("wait 8");
        Assert.Equal((true, true, false), (Has(EarCoin), script.AreCoinsBack, script.canPlayCoinProcess));
        KillAndOpen();
        // The level script is looked up anew, so that the check reads the reopened level and not
        // the script found before.
        Assert.Equal((true, false), (Has(EarCoin), Find<LevelManager_414>().canPlayCoinProcess));
    }

    [Fact]
    public void The_shelves_give_their_tools_once()
    {
        Resume(Belfry, "hiddenopencompleted");
        Assert.True(Has(Hammer));
        KillAndOpen();
        // A second gift on reopening would make this count 2.
        Assert.Equal(1, Hub.InventoryObjectManager.FindInventoryObject(Hammer)!.InventorySlot.CurrentCount);
    }
}
