using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The barrier's wheels: the player chooses one, and two buttons turn it together with those on its chains, until all red spokes point up.</summary>
public sealed class L12QivPuzzManager : TurnToTarget
{
    // The sizes of a button at rest and pressed, and how long it takes from one to the other.
    const float Resting = 1.5f, Pressed = 1.25f, PulseSeconds = 0.25f;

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
        foreach (var wheel in Wheels) Grip.Of(wheel.Object, _ => Press(wheel), hold: null, release: null);
        Bind(rotateButtons[0], () => RotateWheel(-1, rotateButtons[0]));
        Bind(rotateButtons[1], () => RotateWheel(1, rotateButtons[1]));
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        foreach (var button in rotateButtons) button.Object.Scale = new(Resting, Resting);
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

    bool Press(L12QivPuzzWheel wheel)
    {
        if (!MayAct()) return false;
        Sound(PuzzleSound.Press);
        Choose(wheel);
        return true;
    }

    void Choose(L12QivPuzzWheel? wheel)
    {
        selectObj = wheel;
        foreach (var other in Wheels) other.Highlight.Shown = other == wheel;
    }

    void RotateWheel(int steps, Button pressed)
    {
        if (!MayAct() || selectObj is not { } chosen) return;
        Pulse(pressed.Object);
        Turn(steps, [.. Dials.Where(dial => chosen.linkedWheels.Contains(dial.Part))]);
    }

    static void Pulse(SceneObject button) => button.ScaleTo(Pressed, PulseSeconds).With(Ease.Linear)
        .Then(() => button.ScaleTo(Resting, PulseSeconds).With(Ease.Linear));
}
