using Zeza.Engine;
using Zeza_Common.VoviDidud;

namespace Zeza.Tools;

/// <summary>A large room with a lantern, played by its solution, and its collapse.</summary>
internal sealed class ParcelsMoment : BusiestMoment
{
    public override int[] States => [12];
    public override int Progress => 47;
    public override string ProgressKey => CellarLevels.LevelKey;

    public override void Play(Headless player)
    {
        new ParcelPilot(player).Play(player.Stage.Find.First<CellarLevels>()!.Level!.Steps);
        player.Play(2.4f);
    }
}
