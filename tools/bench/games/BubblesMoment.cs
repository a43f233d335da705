/*
 * Fires the shots of the level's solution one by one, each once the cannon is ready.
 */
using Zeza.Engine;
using Zeza_Common.Bubbles;

namespace Zeza.Tools;

/// <summary>A level of the laundry or the tower, played by its solution.</summary>
internal sealed class BubblesMoment : BusiestMoment
{
    public override int[] States => [4, 16];
    public override int Progress => 9;

    public override void Play(Headless player)
    {
        var game = player.Stage.Find.First<LevelManager>()!;
        var cannon = game.Board.cannonController;
        foreach (int shot in game.Level!.Solution)
        {
            player.PlayUntil(() => cannon.CanFire, 3);
            // The sign says whether to swap balls first: -40 swaps and then aims at 40, while 40
            // aims there directly.
            if (shot < 0) game.Board.exchangeBall.Swap();
            player.Tap(cannon.PlaceFor(Math.Abs(shot)) * SceneObject.CanvasUnitsInWorld);
        }
        player.Play(1);
    }
}
