namespace Zeza_Common.Zeza_Level_410;

/// <summary>The clock of the hunting lodge: both its hands belong on the eleven.</summary>
public sealed class Clocksolving() : HandClock(30, 30)
{
    protected override bool BeginsAnew => true;
}
