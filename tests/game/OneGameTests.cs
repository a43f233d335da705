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
        using (var next = OneGame.Begin(Started())) Assert.NotNull(next);
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Comes so slowly that the game that runs looks for it before it is written.</summary>
    sealed class SlowLinks : List<string>, IEnumerable<string>
    {
        IEnumerator<string> IEnumerable<string>.GetEnumerator()
        {
            foreach (string link in this)
            {
                Thread.Sleep(700);
                yield return link;
            }
        }
    }
}
