namespace Zeza_Common.Zeza_Level_397;

/// <summary>The five medals on the desk, which change places with their neighbours.</summary>
public sealed class SwapSolving_397 : TwoClickSwap
{
    public SwapSolving_397() => TapsHeard = TapsHeard.All;

    // Only the taps are heard, not the medals when they change places.
    protected override PuzzleSound? Silent => PuzzleSound.Move;
}
