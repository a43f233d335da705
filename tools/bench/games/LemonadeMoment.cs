using Zeza.Engine;
using Zeza_Common.Bubbles;

namespace Zeza.Tools;

/// <summary>Blind shots, until the jug is full and all its fizz has come down a few times.</summary>
internal sealed class LemonadeMoment : BusiestMoment
{
    public override int[] States => [9];

    public override void Play(Headless player)
    {
        var board = player.Stage.Find.First<BallShooterManager>()!;
        board.StartButton();
        for (int shot = 0; shot < 12 && player.PlayUntil(() => board.cannonController.CanFire, 4); shot++)
            player.Tap(board.cannonController.PlaceFor(40 + shot * 37 % 100) * SceneObject.CanvasUnitsInWorld);
    }
}
