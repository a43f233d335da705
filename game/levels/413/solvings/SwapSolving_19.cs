namespace Zeza_Common.Zeza_Level_413.solving1;

/// <summary>The four carved listeners of the right dish: any two change places, once the lines between them and their mountains can be seen.</summary>
public sealed class SwapSolving_19 : TwoClickSwap
{
    public SwapSolving_19()
    {
        Layout = SwapLayout.AnyTwo;
        moveDuration = 1;
        SelectedScale = 1.5f;
        (BothGrow, HearsEveryTap) = (true, true);
    }

    protected override (float, float) Rests => (0.45f, 0.35f);
    protected override float EndSeconds => 1.5f;

    // Nothing is heard while the figures move or once they stand right.
    protected override void Sound(PuzzleSound moment)
    {
        if (moment != PuzzleSound.Press || !IsMoving && !IsWin) base.Sound(moment);
    }
}
