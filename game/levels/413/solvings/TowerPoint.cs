using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_413.Solving1;

/// <summary>The left dish: each swipe across turns it by a notch, until it looks where the wind comes from.</summary>
public sealed class TowerPoint : PuzzleFamily
{
    const int rotationStep = 20, minRotation = -40, maxRotation = 40;
    const float swipeThreshold = 50;

    Grip grip = null!;

    /// <summary>What turns, around its own place.</summary>
    public required SceneObject Dish;

    /// <summary>What the player swipes.</summary>
    public required SceneObject Handle;

    /// <summary>It was tapped, or pulled in a way that does nothing.</summary>
    public SceneEvent OnTapped = new();

    /// <summary>In degrees counter-clockwise.</summary>
    public int currentRotationZ { get; private set; }

    private protected override (string, string) Effects => ("wood_knock", "gear_turns");

    protected override bool IsSolved => currentRotationZ == minRotation;

    protected override void SetUp() => grip = Grip.Of(Handle, _ => MayAct() || IsWin, Follow, Release, _ => SoundDrag(PuzzleSound.Move));

    protected override void SetBack() => Stand(0);
    protected override void LayOutSolved() => Stand(minRotation);

    void Stand(int angle)
    {
        grip.Drop();
        Dish.Turn = currentRotationZ = angle;
    }

    // Once it stands right, a swipe is only heard.
    void Release(PointerEvent e)
    {
        if (!IsWin) OnTapped.Raise();
    }

    // A swipe turns it once, however far it goes.
    void Follow(PointerEvent e)
    {
        var way = e.At - e.PressedAt;
        if (IsPaused || MathF.Abs(way.X) <= swipeThreshold || MathF.Abs(way.X) <= MathF.Abs(way.Y)) return;
        grip.Drop();
        RotateObject(way.X > 0 ? -rotationStep : rotationStep);
    }

    void RotateObject(int rotationAmount)
    {
        if (IsWin) return;
        int turned = Math.Clamp(currentRotationZ + rotationAmount, minRotation, maxRotation);
        if (turned == currentRotationZ)
        {
            Refuse(null);
            return;
        }
        Dish.Turn = currentRotationZ = turned;
        Settle();
    }
}
