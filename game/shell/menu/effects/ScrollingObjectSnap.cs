using Zeza.Engine;

namespace Orun_Plix;

/// <summary>A list that comes to rest on whole items after it was pulled.</summary>
public sealed class ScrollingObjectSnap : ScrollView
{
    const float Flung = 200;

    /// <summary>From one item to the next.</summary>
    public required float Step;

    /// <summary>By how much the step of a frame grows in a second.</summary>
    public float SnapForce = 60;

    bool IsSnapped = true;
    float SnapSpeed;

    public override void OnDragBegin(PointerEvent e)
    {
        base.OnDragBegin(e);
        IsSnapped = true;
    }

    public override void OnDragEnd(PointerEvent e)
    {
        base.OnDragEnd(e);
        IsSnapped = false;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (IsSnapped) return;
        if (Velocity.Length >= Flung)
        {
            SnapSpeed = 0;
            return;
        }
        Velocity = Vec.Zero;
        SnapSpeed += SnapForce * Stage.Time.RealDelta;
        float way = MathF.Min(MathF.Round(Scrolled.Y / Step) * Step, Hidden.Y) - Scrolled.Y;
        IsSnapped = MathF.Abs(way) <= SnapSpeed;
        ScrollTo(Scrolled + new Vec(0, Math.Clamp(way, -SnapSpeed, SnapSpeed)));
    }

    public void MoveToIndex(int index) => ScrollTo(new Vec(Scrolled.X, index * Step));
}
