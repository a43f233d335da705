using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A marker that shuttles between two points; the player must press while it is in a zone.</summary>
public class PointMover : PuzzleFamily
{
    // The view has time to open.
    const float OpeningSeconds = 0.4f;

    // Where it is follows from this alone, so there is one shuttle however often the view is opened.
    float seconds;

    // Where the marker was when the finger came down: that is when the player hit it.
    Vec? pressedAt;

    public required SceneObject Marker;
    public required SceneObject PointA;
    public required SceneObject PointB;

    /// <summary>Where <see cref="StopMoving"/> puts the marker.</summary>
    public SceneObject? OriginalPoint;

    /// <summary>The marker is in it when its middle lies within this object's size.</summary>
    public required SceneObject Zone;

    public required Button StopButton;

    /// <summary>How long one way takes.</summary>
    public float LegSeconds = 1;

    public bool IsInZone => Zone.Holds(Marker.WorldAt);

    private protected override (string, string) Effects => ("button", "slider");

    protected override bool BeginsAnew => true;
    protected override float EndSeconds => 0;

    protected override void SetUp()
    {
        Bind(StopButton, OnClickButton);
        StopButton.Object.Add(new PressListener { Pressed = _ => pressedAt = Marker.WorldAt });
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (IsWin) SetBack();
    }

    // The first leg leads from A to A: the player sees what there is.
    protected override void SetBack()
    {
        seconds = -OpeningSeconds - LegSeconds;
        Marker.WorldAt = PointA.WorldAt;
    }

    // The marker runs on, whatever was won.
    protected override void LayOutSolved() { }

    protected override void OnFrame()
    {
        if (IsLocked) return;
        int before = Leg;
        seconds += Stage.Time.Delta;
        var (from, to) = Leg % 2 == 0 ? (PointA, PointB) : (PointB, PointA);
        if (Leg >= 0) Marker.WorldAt = Vec.Lerp(from.WorldAt, to.WorldAt, Ease.OutQuad.At(seconds / LegSeconds - Leg));
        if (Leg > before && to == PointA) Sound(PuzzleSound.Move);
    }

    int Leg => (int)MathF.Floor(seconds / LegSeconds);

    /// <summary>Puts the marker to rest at once; a way that it is on takes it along again.</summary>
    public void StopMoving()
    {
        if (OriginalPoint.Alive() is { } rest) Marker.WorldAt = rest.WorldAt;
    }

    public void OnClickButton()
    {
        Sound(PuzzleSound.Press);
        if (!MayAct()) return;
        bool hits = IsInZone || pressedAt is { } place && Zone.Holds(place);
        pressedAt = null;
        if (hits) Solve();
        else Flinch(Marker);
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        if (!Enumerable.Range(0, 101).Any(share => Zone.Holds(Vec.Lerp(PointA.WorldAt, PointB.WorldAt, share / 100f))))
            yield return "the way from PointA to PointB doesn't lead through the Zone";
        if (Zone.Holds(PointA.WorldAt)) yield return "the marker rests in the Zone at the start";
    }
}
