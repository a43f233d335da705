using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A whole lock that is given only its code: it makes a wheel for each digit, and obeys the keys of its frame.</summary>
public sealed class NumberLock : BaseNumberSolving
{
    const int FewestWheels = 2;
    const float WheelsApart = 150;

    Tween? refusal;

    /// <summary>The digits that open it.</summary>
    public string Code = "00";

    /// <summary>Has the parts "up" and "down" and the faces "0" to "9". Its copies are called "wheel-1" and so on.</summary>
    public required Template Wheel;

    /// <summary>Holds the wheels, which stand around its place.</summary>
    public required SceneObject Wheels;

    /// <summary>What lies behind two wheels, behind three, and so on.</summary>
    public List<SceneObject> Plates = [];

    /// <summary>Tells the code on the help at its side.</summary>
    public Label? SideHintLabel;

    protected override void OnCreated()
    {
        Plates[Code.Length - FewestWheels].Show();
        SideHintLabel?.Text = Code;
        ObjButtons = [.. Code.Select(AddWheel)];
        SideSolvingManager?.OnSolvingSkipped.Add(AutoSolveSolving);
        SideSolvingManager?.OnSolvingReset.Add(() => ObjButtons.ForEach(wheel => wheel.thisObjects.ShowFirstObject()));
    }

    ClickingButton AddWheel(char digit, int place)
    {
        var wheel = Wheel.Copy(Wheels, made => (made.Name, made.At) = ($"wheel-{place + 1}", new Vec((place - (Code.Length - 1) / 2f) * WheelsApart, 0)));
        return new()
        {
            upButton = wheel.Find("up")!.Get<Button>(),
            upButtonType = SolvingButton.Increment,
            downButton = wheel.Find("down")!.Get<Button>(),
            downButtonType = SolvingButton.Decrement,
            thisObjects = new() { winIndex = digit - '0', objectsToChange = [.. Enumerable.Range(0, 10).Select(face => wheel.Find($"{face}")!)] },
        };
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        LockButton.OnClick.Add(() =>
        {
            if (!IsCompleted && refusal is not { Done: false }) refusal = Wheels.Shake(new Vec(6, 0), 0.3f, swings: 3);
        });
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        if (!Code.All(char.IsAsciiDigit) || Code.Length < FewestWheels || Code.Length >= FewestWheels + Plates.Count)
            yield return $"a code has {FewestWheels} to {FewestWheels + Plates.Count - 1} digits, which '{Code}' has not";
    }
}
