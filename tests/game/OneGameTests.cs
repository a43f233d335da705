/*
 * Checks that one game at a time runs on a data folder. The first Begin returns a game; while that
 * is not disposed, another Begin on the same folder returns null and its links reach the callback
 * given to Hear as the stage plays. Each test works in a temporary folder of its own and deletes
 * it once the games are disposed.
 */
using Zeza.Engine;

namespace Zeza.Tests;

public sealed class OneGameTests
{
    [Fact]
    public void A_game_that_runs_is_given_the_links_of_the_next()
    {
        var folder = Directory.CreateTempSubdirectory("zeza-one-game-").FullName;
        StageOptions Started(params List<string> links) => new() { Headless = true, DataFolder = folder, Arguments = links };
        using (var stage = new Stage(Started()))
        using (var game = OneGame.Begin(Started()))
        {
            var heard = new List<string>();
            game!.Hear(stage, links => heard.Add(string.Join(' ', links)));
            foreach (var links in new List<string>[] { ["zeza://open?addfriends=A", "zeza://open?addfriends=B"], [], new SlowLinks { "zeza://open?addfriends=C" } })
            {
                Assert.Null(OneGame.Begin(Started(links)));
                var said = string.Join(' ', links);
                stage.PlayUntil(() => heard.LastOrDefault() == said);
            }
            Assert.Equal(["zeza://open?addfriends=A zeza://open?addfriends=B", "", "zeza://open?addfriends=C"], heard);
        }
        // Disposing the first game has freed the folder, so Begin gives a game again.
        using (var next = OneGame.Begin(Started())) Assert.NotNull(next);
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_game_begins_as_soon_as_a_scanner_lets_go_of_its_file()
    {
        var folder = Directory.CreateTempSubdirectory("zeza-one-game-").FullName;
        var scanner = new FileStream(Path.Combine(folder, "running"), FileMode.Create, FileAccess.Write, FileShare.None);
        // Fires on another thread while Begin is still trying, so Begin has to outlast half a
        // second of a locked file and not take it for a running game.
        using var gone = new Timer(_ => scanner.Dispose(), null, 500, Timeout.Infinite);
        using (var game = OneGame.Begin(new StageOptions { Headless = true, DataFolder = folder })) Assert.NotNull(game);
        Assert.Empty(Directory.GetFiles(Path.Combine(folder, "called")));
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Comes so slowly that the game that runs looks for it before it is written.</summary>
    sealed class SlowLinks : List<string>, IEnumerable<string>
    {
        IEnumerator<string> IEnumerable<string>.GetEnumerator()
        {
            // Looping over the list itself uses the public enumerator of List, so this does not
            // call itself. The delay is met by code that reads the links as IEnumerable.
            foreach (string link in this)
            {
                Thread.Sleep(700);
                yield return link;
            }
        }
    }
}
