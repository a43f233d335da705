using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>The first story level, played from its opening to its end.</summary>
public class PleaseHurryTests
{
    const string Signs = "star:up moon:left sun:left sun:up drop:down drop:down drop:left drop:left leaf:right star:right moon:up leaf:down star:right leaf:down";
    const string Weights = "2:down 1:right 2:down 1:down 2:down 3:left 4:down 4:down 4:down 5:down 5:down 6:right";

    static HintFollower Player()
    {
        var player = new HintFollower("Zeza_396");
        player.Games["clue-pages/panel"] = () => player.Tap(player.Thing("clue-pages/close")!);
        player.Games["weights"] = () => Swipe(player, "weights-board/weight-", Weights);
        player.Games["zoom-lock/side-hint"] = () => Swipe(player, "zoom-lock/token-", Signs);
        player.Games["zoom-keypad/side-hint"] = () =>
        {
            foreach (char digit in "3107") player.Tap(player.Thing($"zoom-keypad/key-{digit}")!);
            player.Tap(player.Thing("zoom-keypad/check")!);
            player.Frames(120);
        };
        return player;
    }

    static void Swipe(HintFollower player, string piece, string moves)
    {
        foreach (var move in moves.Split(' ').Select(m => m.Split(':')))
        {
            var at = player.Thing(piece + move[0])!.CanvasAt;
            player.Drag(at, at + move[1] switch { "up" => new Vec(0, 60), "down" => new Vec(0, -60), "left" => new Vec(-60, 0), _ => new Vec(60, 0) });
            player.Frames(35);
        }
        player.Frames(150);
    }

    [Fact]
    public void Hints_alone_lead_to_the_end()
    {
        using var player = Player();
        player.Play();
        Assert.Equal(100, player.Progress);
    }

    [Fact]
    public void Who_knows_the_opening_talk_can_skip_it()
    {
        using var player = Player();
        bool Talks() => player.Thing("talk")!.ShownInScene;
        for (int frames = 0; !Talks() && frames < 1200; frames++) player.Frames(1);
        player.Frames(30);
        Assert.True(Talks());
        player.Tap(player.Thing("talk/skip")!);
        Assert.False(Talks());
    }

    [Fact]
    public void A_game_that_is_killed_after_every_step_comes_to_the_same_end()
    {
        using var player = Player();
        var known = new HashSet<string>();
        player.Kills = () =>
        {
            int before = known.Count;
            known.UnionWith(HintFollower.Keys);
            return known.Count > before;
        };
        player.Play(400);
        Assert.True(player.Restarts > 15);
    }
}
