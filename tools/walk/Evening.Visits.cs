using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tools;

// What else he does on such an evening.
internal sealed partial class Evening
{
    const float Glance = 4;

    /// <summary>The hall's keys, each of which opens a page.</summary>
    static readonly string[] visited = ["map", "settings", "news", "go-gift", "go-wheel", "go-store", "go-pig", "go-achievements", "go-games"];

    /// <summary>Plays the chapter's first levels, then looks at the pages of the hall and at some mini games.</summary>
    /// <param name="arrived">Hears where he is now.</param>
    /// <exception cref="StuckException">It doesn't lead to the end.</exception>
    public void Play(int levels, int[] games, Action<string> arrived)
    {
        arrived("the first start");
        foreach (int level in chapter.LevelsOut.Take(levels))
        {
            Enter(level);
            arrived($"level {level}");
            PlayLevel(level);
            arrived($"the complete page of level {level}");
            player.Play(Glance);
        }
        arrived("the hall");
        player.Open(Game.SecondScene);
        player.Play(Glance);
        foreach (string key in visited) Visit(key, arrived);
        foreach (var game in MiniGame.All.Where(game => games.Contains(game.State)))
        {
            arrived($"mini game {game.State}");
            player.Open(game.Scene);
            player.Play(1);
            Found.All<BusiestMoment>().First(moment => moment.States.Contains(game.State)).Play(player);
        }
    }

    void Visit(string key, Action<string> arrived)
    {
        arrived($"the hall's {key}");
        stage.Post(new Finder(stage).Thing(key).Get<Button>()!.Click);
        player.Play(Glance);
        for (double end = stage.Time.RealNow + Patience; PageKeys.Topmost is not null && stage.Time.RealNow < end && Leave();) player.Play(1);
    }
}
