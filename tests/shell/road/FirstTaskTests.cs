using UTF;
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>What a player reads of his task who has pressed Escape all through the story before it.</summary>
[Collection(nameof(Depot))]
public sealed class FirstTaskTests(Depot depot)
{
    [Theory] // a level, and the seconds between two presses
    [InlineData(251, 0.4f)]
    [InlineData(397, 0.8f)]
    [InlineData(404, 0.6f)]
    public void Escape_hurries_the_story_but_takes_no_task_away_unread(int level, float pace)
    {
        using var player = new Traveller(Path.GetFullPath(new StageOptions().ContentFolder), depot.Server.Address, UtilityData.newMainMenu);
        MenuRun.LetNothingWait(player.Record);
        player.Do(() => player.Data.EnterLevel(level));
        player.Do($"open Zeza_{level}");

        string press = FormattableString.Invariant($"key back; wait {pace}");
        for (int presses = 0; presses < 60 && !player.Sees("hud/phone"); presses++) player.Do(press);
        player.Do($"{press}; {press}; {press}; wait 1.5; see hud/phone/t-task");
        player.Do("key back; wait 1.5; hidden hud/phone");
    }
}
