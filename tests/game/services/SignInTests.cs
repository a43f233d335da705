using Orun_Plix;
using Zeza.Engine;

namespace Zeza.Tests;

public sealed class SignInTests(ServedGames served) : IClassFixture<ServedGames>
{
    [Fact]
    public void A_player_signs_in_by_writing_his_name()
    {
        var folder = Directory.CreateTempSubdirectory("zeza-sign-in-").FullName;
        File.WriteAllText(Path.Combine(folder, "settings.json"), $$"""{ "server": "{{served.Address}}" }""");
        using var stage = Game.Begin(new StageOptions { Headless = true, DataFolder = folder });
        var scenes = stage.Scenes.Source;
        stage.Scenes.Source = name => name == Game.FirstScene ? scenes(name) : new CodeScene(name, _ => { });
        var player = new Headless(stage);
        player.Open(Game.FirstScene);
        player.Play(0.2f);

        var done = 0;
        DataManager.Instance.SignInCompleted.Add(() => done++);
        stage.Post(DataManager.Instance.StartSignIn);
        var steps = new Steps(player);
        steps.Do("wait 0.5; tap sign-in/page/close; hidden sign-in/page/yes");
        stage.Post(DataManager.Instance.StartSignIn);
        steps.Do("wait 0.5; tap sign-in/page/yes; see sign-in/page/yes; type Ada; tap sign-in/page/yes; hidden sign-in/page/yes");
        stage.PlayUntil(() => done > 0);
        Assert.Equal((1, "Ada"), (done, GamesService.LocalUser?.Name));
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
