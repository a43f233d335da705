namespace Zeza.Engine;

/// <summary>A window onto something larger, which is pulled about behind it and cut off at its edges.</summary>
public class ScrollView : Component, IDraggable, IWheelTarget
{
    // What is left of the speed after a second of gliding, and how far one notch of a wheel goes.
    const float Glide = 0.1f, Notch = 90;

    bool pulled;
    Vec wheel, grip;
    double movedAt;

    /// <summary>What is moved; its size says how far.</summary>
    public SceneObject? Content { get; set; }

    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;

    /// <summary>How far the content is scrolled down its height: 1 is the top, 0 the bottom.</summary>
    public float VerticalPlace
    {
        get => Hidden.Y <= 0 ? 1 : Math.Clamp(1 - Scrolled.Y / Hidden.Y, 0, 1);
        set => ScrollTo(new Vec(Scrolled.X, (1 - Math.Clamp(value, 0, 1)) * Hidden.Y));
    }

    /// <summary>How far the content is scrolled along its width: 0 is the left, 1 the right.</summary>
    public float HorizontalPlace
    {
        get => Hidden.X <= 0 ? 0 : Math.Clamp(Scrolled.X / Hidden.X, 0, 1);
        set => ScrollTo(new Vec(Math.Clamp(value, 0, 1) * Hidden.X, Scrolled.Y));
    }

    /// <summary>How fast the content glides on after a pull, in canvas units a second.</summary>
    public Vec Velocity { get; set; }

    /// <summary>Told at each movement, with the horizontal and the vertical place.</summary>
    public SceneEvent<Vec> OnScrolled { get; set; } = new();

    /// <summary>Shows how far the content is scrolled: it moves along its parent, and can be pulled.</summary>
    public ScrollBar? Bar { get; set; }

    /// <summary>How much of the content doesn't fit into the view.</summary>
    public Vec Hidden => Content.Alive() is { } content ? Vec.Max(Vec.Zero, content.Size * content.Scale - Object.Size) : Vec.Zero;

    /// <summary>How far the content has been moved to the left and up, from where its upper left corner lies in that of the view.</summary>
    public Vec Scrolled
    {
        get
        {
            if (Content.Alive() is not { } content) return Vec.Zero;
            var corner = content.At - content.Pivot * content.Size * content.Scale;
            return new Vec(Left - corner.X, corner.Y + content.Size.Y * content.Scale.Y - Top);
        }
    }

    float Left => -Object.Pivot.X * Object.Size.X;
    float Top => (1 - Object.Pivot.Y) * Object.Size.Y;

    internal override void Assemble()
    {
        if (Object.Get<Mask>() is null) Object.Add<Mask>();
        Object.TakeIn(Content);
    }

    protected override void OnCreated() => Assemble();

    public override IEnumerable<string> Check() => Content is null ? ["Content is missing: nothing can be scrolled"] : [];

    protected override void OnDisabled() => (pulled, Velocity, wheel) = (false, Vec.Zero, Vec.Zero);

    /// <summary>Moves the content, not beyond its edges.</summary>
    public void ScrollTo(Vec scrolled) => Move(Vec.Max(Vec.Zero, Vec.Min(scrolled, Hidden)) - Scrolled);

    /// <summary>Pulls the content back so that no edge leaves a gap.</summary>
    public void KeepInView() => ScrollTo(Scrolled);

    void Move(Vec scroll)
    {
        if (Content.Alive() is not { } content || scroll == Vec.Zero) return;
        var before = content.At;
        MoveContent(content.At + new Vec(-scroll.X, scroll.Y));
        if (content.At != before) OnScrolled.Raise(new Vec(HorizontalPlace, VerticalPlace));
    }

    /// <summary>Every movement of the content goes through here, so that a view of its own kind can refuse it.</summary>
    protected virtual void MoveContent(Vec at) => Content!.At = at;

    bool IDraggable.GoesAlong => false;

    // Public, so that a thing inside that answers drags itself may hand them on.
    public virtual void OnDragBegin(PointerEvent e) => (pulled, grip, Velocity, wheel) = (true, e.World, Vec.Zero, Vec.Zero);

    public virtual void OnDrag(PointerEvent e)
    {
        if (!pulled) return;
        var moved = Allowed(Object.FromWorld(e.World) - Object.FromWorld(grip));
        (grip, movedAt) = (e.World, Stage.Time.RealNow);
        ScrollTo(Scrolled + new Vec(-moved.X, moved.Y));
        Velocity = Vec.Lerp(Velocity, moved / Clock.Frame, 0.5f);
    }

    public virtual void OnDragEnd(PointerEvent e)
    {
        pulled = false;
        // Whoever stops before letting go wants it to stay.
        if (Stage.Time.RealNow - movedAt > 0.08) Velocity = Vec.Zero;
    }

    public virtual void OnWheel(PointerEvent e) => wheel += Vertical ? new Vec(0, -e.Wheel * Notch) : new Vec(-e.Wheel * Notch, 0);

    protected override void OnFrame()
    {
        if (wheel != Vec.Zero)
        {
            var step = wheel.Length < 1 ? wheel : wheel * 0.25f;
            wheel -= step;
            ScrollTo(Scrolled + step);
        }
        // In real time: pages open while the game stands still.
        if (!pulled && Velocity != Vec.Zero)
        {
            var before = Scrolled;
            ScrollTo(before + new Vec(-Velocity.X, Velocity.Y) * Clock.Frame);
            Velocity *= MathF.Pow(Glide, Clock.Frame);
            if (Velocity.Length < 8 || Scrolled == before) Velocity = Vec.Zero;
        }
        Bar.Alive()?.Follow(this);
    }

    Vec Allowed(Vec way) => new(Horizontal ? way.X : 0, Vertical ? way.Y : 0);
}
