namespace Zeza_Common.Zeza_Level_412.SwapSolving;

/// <summary>The five weights of the pendulum. They can be moved when the foreman's drawing was seen, the last one hangs and the clamp has let go.</summary>
public sealed class SwapToy : TwoClickSwap
{
    public SwapToy() => CanPlay = false;

    public bool CanClick { get => !IsLocked; set => CanPlay = value; }

    protected override bool StaysWhenSkipped => true;

    // Only the weights are heard when they change places, not the tap that chooses them.
    protected override PuzzleSound? Silent => PuzzleSound.Press;
}
