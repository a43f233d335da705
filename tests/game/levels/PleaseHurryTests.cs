using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>The first story level, played from its opening to its end.</summary>
public class PleaseHurryTests
{
    const string Signs = "star:up moon:left sun:left sun:up drop:down drop:down drop:left drop:left leaf:right star:right moon:up leaf:down star:right leaf:down";
    const string Weights = "2:down 1:right 2:down 1:down 2:down 3:left 4:down 4:down 4:down 5:down 5:down 6:right";

    /// <summary>Somebody who skips the three games of the level, or sets each back in the middle of a move, leaves it in the middle of another, and then solves it.</summary>
    static HintFollower Player(bool skips = false)
    {
        var player = new HintFollower("Zeza_396");
        player.Games["clue-pages/panel"] = () => player.Tap(player.Thing("clue-pages/close")!);
        Game("zoom-lock/side-hint", "signs-frame", "views/close", atMost => Swipe(player, "zoom-lock/token-", Signs, atMost));
        Game("weights", "weights-frame", "weights-frame/close", atMost => Swipe(player, "weights-board/weight-", Weights, atMost));
        Game("zoom-keypad/side-hint", "digits-frame", "views/close", atMost => Enter(player, "3107", atMost));
        return player;

        void Game(string seen, string frame, string close, Action<int> play)
        {
            int tries = 0;
            player.Games[seen] = () =>
            {
                if (skips)
                {
                    player.Tap(player.Thing($"{frame}/skip")!);
                    player.Answer();
                }
                else if (++tries > 2) play(int.MaxValue);
                else
                {
                    play(3);
                    player.Tap(player.Thing(tries == 1 ? $"{frame}/reset" : close)!);
                }
                player.Frames(150);
            };
        }
    }

    static void Swipe(HintFollower player, string piece, string moves, int atMost)
    {
        foreach (var move in moves.Split(' ').Select(m => m.Split(':')).Take(atMost))
        {
            player.Frames(35);
            var at = player.Thing(piece + move[0])!.CanvasAt;
            player.Drag(at, at + move[1] switch { "up" => new Vec(0, 60), "down" => new Vec(0, -60), "left" => new Vec(-60, 0), _ => new Vec(60, 0) });
        }
    }

    static void Enter(HintFollower player, string digits, int atMost)
    {
        foreach (char digit in digits.Take(atMost)) player.Tap(player.Thing($"zoom-keypad/key-{digit}")!);
        if (atMost >= digits.Length) player.Tap(player.Thing("zoom-keypad/check")!);
    }

    [Fact]
    public void Hints_alone_lead_to_the_end()
    {
        using var player = Player();
        player.Play();
        Assert.Equal(player.AllSteps, player.Steps);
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
        using var player = Player(skips: true);
        var known = new HashSet<string>();
        player.Kills = () =>
        {
            int before = known.Count;
            known.UnionWith(HintFollower.Keys);
            return known.Count > before;
        };
        player.Play(400);
        Assert.True(player.Restarts > 15);
        Assert.Equal(player.AllSteps, player.Steps);
    }
}
