using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_406;

/// <summary>A wheel of the film safe: it is pulled up and down, and comes to rest on the nearest sign. A tap turns it to the next one.</summary>
public sealed class ScrollingObject_11 : ScrollView, IClickable
{
    // A wheel that runs faster is left alone, in canvas units a second.
    const float Free = 200;

    bool held;
    float snapSpeed, grip;
    int from;

    // The sign to which a tap or a notch of the mouse wheel turns it; without one it snaps to the nearest.
    int? goal;

    /// <summary>How many signs stand on it, one below the other.</summary>
    public int Items = 1;

    public int CorrectIndex;

    /// <summary>How much faster it snaps with each second, in canvas units a frame.</summary>
    public float SnapForce = 20;

    /// <summary>Raised when it is turned on from its first or last sign, where it stops.</summary>
    public SceneEvent OnStopped = new();

    /// <summary>It rests on a sign.</summary>
    public bool IsSnapped { get; private set; } = true;

    /// <summary>It rests on its right sign.</summary>
    public bool IswinArea => IsSnapped && Nearest == CorrectIndex;

    /// <summary>It doesn't show its first sign any more.</summary>
    public bool IsTurned => Nearest != 0;

    float Step => Hidden.Y / (Items - 1);
    FilmSafe? Lock => Object.GetInParents<FilmSafe>();
    int Nearest => (int)MathF.Round(Scrolled.Y / Step);

    /// <summary>Puts it on a sign at once.</summary>
    public void SetTo(int item)
    {
        ScrollTo(new Vec(0, item * Step));
        Velocity = Vec.Zero;
        held = false;
        goal = null;
        IsSnapped = true;
    }

    public override void OnDragBegin(PointerEvent e)
    {
        base.OnDragBegin(e);
        held = true;
        goal = null;
        IsSnapped = false;
        (from, grip) = (Nearest, Object.FromWorld(e.World).Y);
    }

    public override void OnDrag(PointerEvent e)
    {
        base.OnDrag(e);
        Lock?.SoundTurn();
    }

    public override void OnDragEnd(PointerEvent e)
    {
        base.OnDragEnd(e);
        held = false;
        float pull = Object.FromWorld(e.World).Y - grip;
        if (MathF.Abs(pull) > Step / 4 && IsBeyond(from + MathF.Sign(pull))) OnStopped.Raise();
    }

    public override void OnWheel(PointerEvent e)
    {
        int next = (goal ?? Nearest) - MathF.Sign(e.Wheel);
        if (IsBeyond(next)) OnStopped.Raise();
        else TurnTo(next);
    }

    // From its last sign it runs back to the first, so that taps alone reach each.
    void IClickable.OnClick(PointerEvent e) => TurnTo(((goal ?? Nearest) + 1) % Items);

    void TurnTo(int item)
    {
        Velocity = Vec.Zero;
        snapSpeed = 0;
        goal = item;
        IsSnapped = false;
        Lock?.SoundTurn();
    }

    bool IsBeyond(int item) => item < 0 || item >= Items;

    protected override void OnFrame()
    {
        base.OnFrame();
        if (IsSnapped || held) return;
        if (Velocity.Length > Free) snapSpeed = 0;
        else Snap();
    }

    void Snap()
    {
        Velocity = Vec.Zero;
        snapSpeed += SnapForce * Clock.Frame;
        int item = goal ?? Nearest;
        float way = item * Step - Scrolled.Y;
        if (MathF.Abs(way) <= snapSpeed) SetTo(item);
        else ScrollTo(Scrolled + new Vec(0, MathF.CopySign(snapSpeed, way)));
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        if (Items < 2 || CorrectIndex >= Items) yield return "it needs Items, and one of them for its CorrectIndex";
        if (SnapForce <= 0) yield return "without SnapForce it never comes to rest";
    }
}
