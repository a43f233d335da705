namespace Zeza_Common.Zeza_Level_413.solving1;

/// <summary>The four carved listeners of the right dish: any two change places, once the lines between them and their mountains can be seen.</summary>
public sealed class SwapSolving_19 : TwoClickSwap
{
    public SwapSolving_19()
    {
        Layout = SwapLayout.AnyTwo;
        moveDuration = 1;
        SelectedScale = 1.5f;
    }

    protected override float EndSeconds => 1.5f;
}
