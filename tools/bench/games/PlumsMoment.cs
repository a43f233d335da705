/*
 * Taps the button for each move of the solution and waits until the game takes the next.
 */
using Zeza.Engine;
using Zeza.ExtraPuzzle_2;

namespace Zeza.Tools;

/// <summary>The fullest crate, turned by its solution.</summary>
internal sealed class PlumsMoment : BusiestMoment
{
    public override int[] States => [2];
    public override int Progress => 29;

    public override void Play(Headless player)
    {
        var game = player.Stage.Find.First<Manager>()!;
        // The last move is left out: of ten steps nine are played.
        foreach (string move in game.Level!.Steps.SkipLast(1))
        {
            player.Tap(game.Buttons.First(button => button.Move == move).Object.CanvasAt);
            player.PlayUntil(() => game.TakesMove, 5);
        }
    }
}
