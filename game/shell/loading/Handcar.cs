using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The loading page's bar: the cat's handcar, which glides to where the load has leapt and leaves the rail glowing behind it.</summary>
public sealed class Handcar : Component
{
    const float Eagerness = 12; // how much of the gap it closes in a second
    const float DegreesPerUnit = 2.1f, LeverSwing = 16, UnitsPerStroke = 40;

    /// <summary>Where it stands at the beginning and at the end.</summary>
    public float From, To;

    public required Picture progressBarFill;
    public List<SceneObject> Wheels = [];
    public required SceneObject Lever;

    /// <summary>How far the load is, from 0 to 1.</summary>
    public float Goal { get; set; }

    /// <summary>How far the handcar has come.</summary>
    public float Way { get; private set; }

    public void GoBack()
    {
        (Goal, Way) = (0, 0);
        Place();
    }

    protected override void OnFrame()
    {
        Way += (Goal - Way) * Math.Min(1, Eagerness * Stage.Time.RealDelta);
        Place();
    }

    void Place()
    {
        float rolled = (To - From) * Way;
        var rail = progressBarFill.Object;
        Object.At = new Vec(From + rolled, Object.At.Y);
        progressBarFill.Fill = (Object.At.X - rail.At.X) / rail.Size.X + 0.5f;
        foreach (var wheel in Wheels) wheel.Turn = -rolled * DegreesPerUnit;
        Lever.Turn = LeverSwing * MathF.Sin(rolled / UnitsPerStroke);
    }
}
