using Zeza.Engine;
using Zeza_Common.Earn_Coins_P6;

namespace Zeza.Tools;

/// <summary>The fullest stretch passes. The moth flies through everything, for a pilot's thinking would be measured too.</summary>
internal sealed class MothMoment : BusiestMoment
{
    public override int[] States => [6];

    public override void Play(Headless player)
    {
        var game = ZezaFlapManager.Instance!;
        player.Tap(Vec.Zero);
        player.Play(0.2f);
        game.Bird.Get<Collider>()!.On = false;
        game.obstacleCurrentCount = game.obstaclePool.Children.Count - 1;
        game.SpawnObstacle();
        for (int flap = 0; flap < 14; flap++)
        {
            player.Tap(Vec.Zero);
            player.Play(0.66f);
        }
    }
}
