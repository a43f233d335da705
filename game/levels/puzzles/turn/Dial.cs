using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Something that turns in whole steps in a <see cref="TurnToTarget"/>. It starts as the scene has turned it.</summary>
public sealed class Dial
{
    public required SceneObject Part;

    /// <summary>Turns it by a step; it may lie on the part itself.</summary>
    public Button? Button;

    /// <summary>The player turns it by dragging it around its pivot.</summary>
    public bool Dragged;

    /// <summary>A dragged one also takes a tap, which turns it by a step.</summary>
    public bool AlsoByTap;

    /// <summary>Degrees counter-clockwise: of a tap, or from one rest to the next when it is dragged. With 0 it stays where it is let go.</summary>
    public float Step = 90;

    /// <summary>The angles at which it is right; without any it always is.</summary>
    public List<float> Targets = [];

    /// <summary>How far from a target it may stand, in degrees.</summary>
    public float Tolerance = 0.5f;

    /// <summary>With so many rests between two stops it swings back and forth; with 0 it goes round.</summary>
    public int Stops;

    /// <summary>The rest on which it starts between its stops, counted in the direction of its step.</summary>
    public int FirstStop;

    /// <summary>It can't be turned until the puzzle is set back.</summary>
    public bool IsFixed { get; set; }

    /// <summary>How often it was turned since the start.</summary>
    public int Turns { get; internal set; }

    /// <summary>How many steps from its start it stands.</summary>
    public int Steps { get; private set; }

    /// <summary>Where it rests, or is on its way to: from 0 to below 360.</summary>
    public float Angle { get; private set; }

    /// <summary>How far the last drag took it, counter-clockwise, before it snapped.</summary>
    public float Swept { get; internal set; }

    /// <summary>How long the last drag lasted, in seconds.</summary>
    public float HeldSeconds { get; internal set; }

    internal float Start;
    internal Tween? Turning;

    public bool IsRight => IsRightAt(Angle);

    /// <summary>Which way the next tap takes it.</summary>
    internal int Onward => Stops > 1 && (FirstStop + Turns) % (2 * Stops - 2) >= Stops - 1 ? -1 : 1;

    internal bool IsRightAt(float angle) => Targets.Count == 0 || Targets.Exists(target => MathF.Abs(MathF.IEEERemainder(angle - target, 360)) <= Tolerance);

    /// <summary>How many steps make whole turns, so that counting can begin again and nothing drifts.</summary>
    internal int Round => Enumerable.Range(1, 360).FirstOrDefault(steps => MathF.Abs(MathF.IEEERemainder(steps * Step, 360)) < 0.1f, int.MaxValue);

    internal void StandOn(int steps)
    {
        Steps = (int)((steps % Round + (long)Round) % Round);
        Angle = Normal(Start + Steps * Step);
    }

    /// <summary>Takes the rest that is nearest to an angle; from halfway, the even one.</summary>
    internal void StandNear(float angle)
    {
        if (Step == 0) Angle = Normal(angle);
        else StandOn((int)Math.Round(Normal(angle - Start) / MathF.Abs(Step)) * Math.Sign(Step));
    }

    static float Normal(float angle) => (angle % 360 + 360) % 360;
}
