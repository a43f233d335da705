using UTF;

namespace Zeza.Tests;

/// <summary>What a player reads of his task who presses Escape as the telephone comes up.</summary>
[Collection(nameof(Depot))]
public sealed class FirstTaskTests(Depot depot)
{
    [Fact]
    public void Escape_takes_no_task_away_unread()
    {
        using var player = new Traveller(Path.GetFullPath(new Zeza.Engine.StageOptions().ContentFolder), depot.Server.Address, UtilityData.newMainMenu);
        MenuRun.LetNothingWait(player.Record);
        player.Do(() => player.Data.EnterLevel(251));
        player.Do("open Zeza_251");
        for (int second = 0; second < 200 && !player.Sees("hud/phone"); second++) player.Do("wait 1");
        player.Do("key back; wait 1; see hud/phone/t-task; wait 1; key back; wait 1.5; hidden hud/phone");
    }
}
