using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A marker that shuttles between two points; the player must press while it is in a zone.</summary>
public class PointMover : PuzzleFamily
{
    // The view has time to open, and the player to see what there is.
    const float RestSeconds = 1.4f;

    // Where it is follows from this alone, so there is one shuttle however often the view is opened.
    float seconds;

    // Where the marker was when the finger came down: that is when the player hit it.
    Vec? pressedAt;

    public required SceneObject Marker;
    public required SceneObject PointA;
    public required SceneObject PointB;

    /// <summary>The marker is in it when its middle lies within this object's size.</summary>
    public required SceneObject Zone;

    public required Button StopButton;

    /// <summary>How long one way takes.</summary>
    public float LegSeconds = 1;

    public bool IsInZone => Zone.Holds(Marker.WorldAt);

    /// <summary>How fast the marker goes just now; 1 is as <see cref="LegSeconds"/> says.</summary>
    protected virtual float Pace => 1;

    private protected override (string, string) Effects => ("button", "slider");

    protected override bool BeginsAnew => true;
    protected override float EndSeconds => 0;

    protected override void SetUp()
    {
        Bind(StopButton, OnClickButton);
        Grip.Of(StopButton.Object, _ =>
        {
            pressedAt = Marker.WorldAt;
            return false;
        }, hold: null, release: null);
    }

    protected override void SetBack()
    {
        seconds = -RestSeconds;
        Marker.WorldAt = PointA.WorldAt;
    }

    protected override void LayOutSolved() => Marker.WorldAt = Zone.ToWorld((new Vec(0.5f, 0.5f) - Zone.Pivot) * Zone.Size);

    protected override void OnFrame()
    {
        if (!CanPlay) return;
        int before = (int)(seconds / LegSeconds);
        seconds += Stage.Time.Delta * Pace;
        if (seconds < 0) return;
        int leg = (int)(seconds / LegSeconds);
        var (from, to) = leg % 2 == 0 ? (PointA, PointB) : (PointB, PointA);
        Marker.WorldAt = Vec.Lerp(from.WorldAt, to.WorldAt, Ease.OutQuad.At(seconds / LegSeconds - leg));
        if (leg > before && to == PointA) Sound(PuzzleSound.Move);
    }

    public void OnClickButton()
    {
        if (!MayAct()) return;
        Sound(PuzzleSound.Press);
        if (!IsInZone && pressedAt is { } hit && Zone.Holds(hit)) Marker.WorldAt = hit;
        pressedAt = null;
        if (IsInZone) Solve();
        else Refuse(Marker);
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        if (!Enumerable.Range(0, 101).Any(share => Zone.Holds(Vec.Lerp(PointA.WorldAt, PointB.WorldAt, share / 100f))))
            yield return "the way from PointA to PointB doesn't lead through the Zone";
        if (Zone.Holds(PointA.WorldAt)) yield return "the marker rests in the Zone at the start";
    }
}
