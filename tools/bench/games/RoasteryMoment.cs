using Zeza.Engine;
using Zeza_Common.Zeza_Extra_3;

namespace Zeza.Tools;

/// <summary>The last stage, with two wheels on the move and its first beans under way.</summary>
internal sealed class RoasteryMoment : BusiestMoment
{
    public override int[] States => [3];
    public override int Progress => ZezaBallBinManager.Stages - 1;

    public override void Play(Headless player)
    {
        var stage = player.Stage.Find.First<Manager>()!;
        foreach (var press in player.Stage.Content.Data<StageLayout>(StageLayout.FileOf(Progress)).Solution.Take(4))
        {
            player.Tap(stage.allWheels[press.Wheel].Object.CanvasAt);
            player.PlayUntil(() => player.Stage.Time.Now >= stage.Began + press.Seconds, 15);
            stage.Open(press.Left);
        }
    }
}
