namespace Zeza_Common.Zeza_Level_408;

/// <summary>The five heads on the organ's turntable: those that stand next to each other in the ring change places.</summary>
public sealed class SwapSolving_408 : TwoClickSwap
{
    public SwapSolving_408() => (Layout, TapsHeard) = (SwapLayout.Ring, TapsHeard.All);

    protected override bool StaysWhenSkipped => true;
}
