/*
 * Takes game 16 the whole way: its files are packed as a server bundle, fetched from the card in
 * the menu, the first level is won, and the desk page counts it.
 */
using System.Text;
using Orun_Plix;
using Zeza.Engine;
using Zeza_Common.Bubbles;

namespace Zeza.Tests;

public sealed class SunkenTowerTests(ServedGames served) : IClassFixture<ServedGames>
{
    [Fact]
    public void It_is_fetched_from_its_card_with_the_servers_levels_played_upright_and_counted_there()
    {
        LoggedErrors.Allow("Timer.php");
        string content = new StageOptions().ContentFolder;
        var files = Directory.GetFiles(Path.Combine(content, "games", "16"), "*", SearchOption.AllDirectories);
        // Putting 10 before each maxBall marks the served levels: 25 becomes 1025 and even 5
        // becomes 105. A count above 100 further down thus shows that the level came from the
        // bundle and not from the local content.
        Bundle.Pack(Path.Combine(served.Content, "quarrytale/earncoingamesnew3/earnedcoins_p16"), files.Select(file =>
            (Path.GetRelativePath(content, file).Replace('\\', '/'),
                Encoding.UTF8.GetBytes(File.ReadAllText(file).Replace("maxBall=\"", "maxBall=\"10")))));
        using var run = new PosterRun(served);
        run.OpenMenu();
        run.ScrollTo("card-16");
        var finder = new Finder(run.Stage);
        run.Steps("tap card-16/fetch; wait 0.5; key enter");
        run.Until(() => finder.Sees("card-16/remove"));
        run.Steps("wait 0.5; tap card-16/picture; wait 1; tap play-game");
        run.Until(() => run.Stage.Find.First<EarnCoinManager>() != null);
        run.Steps("wait 1");
        Assert.True(run.Stage.Screen.Portrait);
        Assert.True(run.Stage.Find.First<BallManager>()!.ballCount > 100);

        new Headless(run.Stage).FireSolution();
        // The level has more than 100 shots, yet its pay stops at 25 stars.
        run.Steps("wait 2.5; tap collect; wait 4; text level 2; text star-counter 25; tap corner/home; wait 1.1");
        run.Until(() => finder.Sees("desk-page/lamp") && !run.Data.MiniGameLoading!.Shown);
        run.Steps("wait 1.5; text t-chapter-value 1/99");
    }
}
