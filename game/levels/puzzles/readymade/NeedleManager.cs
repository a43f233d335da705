using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Knives that turn about their pivots: each is right when it is let go with its tip on a mark, on whichever.</summary>
public sealed class NeedleManager : TurnToTarget
{
    const float Wiggle = 10, WiggleSeconds = 0.4f;

    /// <summary>How far from a mark a tip may lie, in canvas units.</summary>
    public float Reach = 12;

    /// <summary>Each is drawn pointing right.</summary>
    public List<SceneObject> Knifes = [];

    /// <summary>From a knife's pivot to its tip, in canvas units.</summary>
    public float Length = 70;

    public List<SceneObject> Marks = [];

    protected override float EndSeconds => 0.7f;

    protected override void SetUp()
    {
        Dials = Knifes.ConvertAll(knife => new Dial
        {
            Part = knife,
            Dragged = true,
            AlsoByTap = true,
            Step = 0,
            Targets = MarksOf(knife),
            Tolerance = new Vec(Length, Reach).Angle,
        });
        base.SetUp();
    }

    // It shows that it turns, and wants to be held for it.
    protected override void Tapped(Dial dial)
    {
        Sound(PuzzleSound.Move);
        dial.Turning = dial.Part.ShakeTurn(Wiggle, WiggleSeconds, 4);
    }

    List<float> MarksOf(SceneObject knife) =>
        [.. from mark in Marks let way = mark.At - knife.At where MathF.Abs(way.Length - Length) < Reach select way.Angle];

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        foreach (var knife in Knifes.Where(knife => MarksOf(knife).Count == 0)) yield return $"no mark is in reach of {knife.Name}";
    }
}
