using Zeza.Engine;
using Zeza_Common.Earned_Coins.P11;

namespace Zeza.Tools;

/// <summary>The last board with its hint lit: solved, driven, and its loose slabs flying off.</summary>
internal sealed class RoadMoment : BusiestMoment
{
    public override int[] States => [11];
    public override int Progress => 199;
    public override string ProgressKey => MainManager.LevelKey;

    public override void Play(Headless player)
    {
        var game = player.Stage.Find.First<MainManager>()!;
        game.ShowHint();
        new RoadPilot(player).Play(game.Level!.Steps);
        player.PlayUntil(() => game.Level.goalAchieved, 10);
        player.Play(1.9f);
    }
}
