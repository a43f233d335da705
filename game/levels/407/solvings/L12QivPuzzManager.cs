using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The barrier's wheels: the player chooses one, and two buttons turn it together with those on its chains, until all red spokes point up.</summary>
public sealed class L12QivPuzzManager : TurnToTarget
{
    // So much of a turn by hand counts as one step, in degrees.
    const float Pull = 12;

    // How much smaller a pressed button gets, and how long it takes for that and for growing again.
    const float Shrink = 0.25f, PulseSeconds = 0.25f;

    public required List<L12QivPuzzWheel> Wheels;

    /// <summary>The first turns clockwise, the other back.</summary>
    public required List<Button> rotateButtons;

    public L12QivPuzzManager() => TurnSeconds = 1;

    /// <summary>The chosen wheel, or none.</summary>
    public L12QivPuzzWheel? selectObj { get; private set; }

    protected override float EndSeconds => IsSkipped ? 0 : 2;

    protected override void SetUp()
    {
        Dials = [.. Wheels.Select(wheel => new Dial { Part = wheel.Object, Step = 45, Targets = [0] })];
        base.SetUp();
        foreach (var wheel in Wheels) TakeGripOf(wheel);
        Bind(rotateButtons[0], () => RotateWheel(-1, rotateButtons[0]));
        Bind(rotateButtons[1], () => RotateWheel(1, rotateButtons[1]));
    }

    protected override void SetBack()
    {
        base.SetBack();
        Choose(null);
    }

    protected override void LayOutSolved()
    {
        base.LayOutSolved();
        Choose(null);
    }

    // A tap chooses a wheel; a pull also turns it.
    void TakeGripOf(L12QivPuzzWheel wheel)
    {
        float bearing = 0;
        Grip.Of(wheel.Object, Take, hold: null, Release);

        float BearingOf(PointerEvent e) => (e.World - wheel.Object.WorldAt).Angle;

        bool Take(PointerEvent e)
        {
            if (!MayAct()) return false;
            bearing = BearingOf(e);
            Sound(PuzzleSound.Press);
            Choose(wheel);
            return true;
        }

        void Release(PointerEvent e)
        {
            float pulled = MathF.IEEERemainder(BearingOf(e) - bearing, 360);
            if (e.Dragged is not null && MathF.Abs(pulled) > Pull) RotateWheel(MathF.Sign(pulled));
        }
    }

    void Choose(L12QivPuzzWheel? wheel)
    {
        selectObj = wheel;
        foreach (var other in Wheels) other.Highlight.Shown = other == wheel;
    }

    void RotateWheel(int steps, Button? pressed = null)
    {
        if (!MayAct() || selectObj is not { } chosen) return;
        if (pressed is not null) Pulse(pressed.Object);
        Turn(steps, [.. Dials.Where(dial => chosen.linkedWheels.Contains(dial.Part))]);
    }

    static void Pulse(SceneObject button)
    {
        var size = button.Scale;
        button.ScaleTo(size - new Vec(Shrink, Shrink), PulseSeconds).With(Ease.Linear)
            .Then(() => button.ScaleTo(size, PulseSeconds).With(Ease.Linear));
    }
}
