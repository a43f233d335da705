using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_401;

/// <summary>Plaster composers of whom any two change places; each swap winds the wheel under them on by a step.</summary>
public sealed class CoinSwaping : TwoClickSwap
{
    const int WheelSteps = 13;

    Tween? turning;

    public required SceneObject Wheel;

    public CoinSwaping()
    {
        Layout = SwapLayout.AnyTwo;
        moveDuration = 1;
        onlyMoveX = true;
        TapsHeard = TapsHeard.ThatChoose;
    }

    /// <summary>The step on which the wheel stands.</summary>
    public int count { get; private set; }

    protected override (float, float) Rests => (0.45f, 0.35f);
    protected override bool BeginsAnew => false;
    protected override bool ResetsOnlyAtRest => true;
    protected override float EndSeconds => 0.5f;

    protected override void Swapped(SwapPiece first, SwapPiece second)
    {
        if (IsSolved) return;
        count = (count + 1) % WheelSteps;
        Spin(360f / WheelSteps, 0.4f);
    }

    protected override void SetBack()
    {
        base.SetBack();
        turning?.Kill();
        (count, Wheel.Turn) = (0, 0);
    }

    protected override void Celebrate()
    {
        base.Celebrate();
        Spin(360, EndSeconds);
    }

    void Spin(float degrees, float seconds)
    {
        turning?.Finish();
        turning = Wheel.TurnBy(-degrees, seconds);
    }
}
