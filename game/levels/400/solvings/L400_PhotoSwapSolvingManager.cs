namespace Zeza_Common.Zeza_Level_400;

/// <summary>The pieces of the photograph, or the trophies on their shelf: any two change places.</summary>
public sealed class L400_PhotoSwapSolvingManager : TwoClickSwap
{
    public L400_PhotoSwapSolvingManager() => (Layout, TapAgainCancels) = (SwapLayout.AnyTwo, true);

    protected override bool BeginsAnew => false;
    protected override float EndSeconds => IsSkipped ? 0.7f : 0.8f;
}
