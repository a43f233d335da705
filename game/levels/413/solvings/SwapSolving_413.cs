namespace Zeza_Common.Zeza_Level_413;

/// <summary>The three fuses of the cabinet: neighbours change places.</summary>
public sealed class SwapSolving_413 : TwoClickSwap
{
    public SwapSolving_413() => TapsHeard = TapsHeard.All;
}
