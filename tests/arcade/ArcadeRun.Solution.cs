using Zeza.Tools;
using Zeza_Common.Bubbles;

namespace Zeza.Tests;

// A level as its maker has solved it.
sealed partial class ArcadeRun
{
    /// <param name="half">The first or the second one.</param>
    public void PlaySolution(int half)
    {
        IEnumerable<T> Half<T>(IReadOnlyCollection<T> moves) => half == 1 ? moves.Take((moves.Count + 1) / 2) : moves.Skip((moves.Count + 1) / 2);

        if (state == 2) foreach (string move in Half(Find<Zeza.ExtraPuzzle_2.Manager>().Level!.Steps)) Do($"tap {move}; wait 2");
        else if (state == 3) Do("wait 2; key left; wait 1");
        else if (state == 10) foreach (var piece in Half(Find<Zeza_Common.Quilt.TileRegion>().pieces.ToList())) QuiltTests.Carry(this, piece, piece.Patch.Cells[0]);
        else if (state == 11) new RoadPilot(Player).Play(Half(Find<Zeza_Common.Earned_Coins.P11.MainManager>().Level!.Steps));
        else if (state == 12) new ParcelPilot(Player).Play(Half(Find<Zeza_Common.VoviDidud.CellarLevels>().Level!.Steps));
        else foreach (int angle in Half(Find<LevelManager>().Level!.Solution)) Player.Fire(angle);
    }
}
