namespace Zeza_Common.Zeza_Level_401;

/// <summary>Eleven fat books that change places with their neighbours, until what the mouse has eaten is one tunnel.</summary>
public sealed class BookSwap : TwoClickSwap
{
    public BookSwap() => onlyMoveX = true;

    protected override bool BeginsAnew => false;
    protected override float EndSeconds => IsSkipped ? 0.5f : 0;
}
