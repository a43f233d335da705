/*
 * Turns angles in degrees into taps where the cannon would aim for them, and waits before each
 * shot until it can fire.
 */
using Zeza.Engine;
using Zeza_Common.Bubbles;

namespace Zeza.Tests;

/// <summary>Plays a bubble game by pointer.</summary>
static class Shooter
{
    public static void Fire(this Headless player, int angle)
    {
        var cannon = player.Stage.Find.First<CannonController>()!;
        player.Until(() => cannon.CanFire);
        // A minus sign asks for the spare ball: -30 swaps first and then fires at 30.
        if (angle < 0) player.Tap(cannon.Board.exchangeBall.Object.CanvasAt);
        player.Tap(cannon.PlaceFor(Math.Abs(angle)) * SceneObject.CanvasUnitsInWorld);
    }

    public static void FireSolution(this Headless player)
    {
        foreach (int angle in player.Stage.Find.First<LevelManager>()!.Level!.Solution) player.Fire(angle);
    }
}
