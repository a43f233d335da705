namespace Zeza_Common.Zeza_Level_259;

/// <summary>One day of rain in seven strips. In order, they show its way up to the tower for as long as it takes to follow it.</summary>
public sealed class DayInStrips : TwoClickSwap
{
    protected override float EndSeconds => 3;
}
