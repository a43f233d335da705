using Zeza.Engine;

namespace Zeza.Tests;

public sealed class OneGameTests
{
    [Fact]
    public async Task A_game_that_runs_is_given_the_links_of_the_next()
    {
        var folder = Directory.CreateTempSubdirectory("zeza-one-game-").FullName;
        StageOptions Started(params string[] links) => new() { Headless = true, DataFolder = folder, Arguments = links };
        using (var stage = new Stage(Started()))
        using (var game = OneGame.Begin(Started()))
        {
            var heard = new List<string>();
            game!.Hear(stage, links => heard.Add(string.Join(' ', links)));
            foreach (var links in new string[][] { ["zeza://open?addfriends=A", "zeza://open?addfriends=B"], [] })
            {
                Assert.Null(OneGame.Begin(Started(links)));
                for (var wait = 0; wait < 500 && heard.LastOrDefault() != string.Join(' ', links); wait++)
                {
                    await Task.Delay(10, TestContext.Current.CancellationToken);
                    stage.Frame();
                }
            }
            Assert.Equal(["zeza://open?addfriends=A zeza://open?addfriends=B", ""], heard);
        }
        using (var next = OneGame.Begin(Started())) Assert.NotNull(next);
        Directory.Delete(folder, recursive: true);
    }
}
