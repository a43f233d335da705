namespace Zeza_Common.Zeza_Level_415;

/// <summary>Father's five tapes, in the order of the answering machine's list.</summary>
public sealed class swapsolving415 : TwoClickSwap
{
    public swapsolving415() => TapsHeard = TapsHeard.All;

    protected override bool StaysWhenSkipped => true;
}
