namespace Zeza.Engine;

/// <summary>A value between two ends, pulled by a knob; without one, a bar that only shows it.</summary>
public class Slider : Widget, IDraggable
{
    float value;

    public float Minimum { get; set { field = value; Refresh(); } }
    public float Maximum { get; set { field = value; Refresh(); } } = 1;

    /// <summary>Only whole numbers.</summary>
    public bool Whole { get; set { field = value; Refresh(); } }

    /// <summary>Read back between the ends; setting it from code raises nothing.</summary>
    public float Value
    {
        get => Math.Clamp(Whole ? MathF.Round(value) : value, Minimum, MathF.Max(Minimum, Maximum));
        set
        {
            this.value = value;
            Refresh();
        }
    }

    public SceneEvent<float> OnChanged { get; set; } = new();

    /// <summary>Moves along the slider.</summary>
    public SceneObject? Knob { get; set; }

    /// <summary>The filled part: it grows from its left edge as far as the value has come.</summary>
    public SceneObject? Fill { get; set; }

    /// <summary>How far the ends of the way lie within the slider's size.</summary>
    public float Inset { get; set; } = 12;

    private protected override IEnumerable<SceneObject?> Parts => base.Parts.Append(Fill).Append(Knob);
    private protected override SceneObject Lights => Knob ?? Object;
    private protected override bool Sinks => false;
    private protected override bool Pales => Knob is not null;

    float Left => -Object.Size.X * Object.Pivot.X + Inset;
    float Way => MathF.Max(0, Object.Size.X - 2 * Inset);

    /// <summary>Sets the value as the player does: what listens for changes is told.</summary>
    public void Change(float value)
    {
        float before = Value;
        Value = value;
        if (Value != before) OnChanged.Raise(Value);
    }

    internal override void Refresh()
    {
        base.Refresh();
        if (!Created) return;
        float at = Left + Way * ShareOf(Value);
        if (Knob.Alive() is { } knob) knob.WorldAt = Object.ToWorld(new Vec(at, Object.FromWorld(knob.WorldAt).Y));
        if (Fill.Alive() is { } fill) Stretch(fill, at);
    }

    void Stretch(SceneObject fill, float to)
    {
        fill.Shown = to > Left;
        float height = fill.At.Y + (0.5f - fill.Pivot.Y) * fill.Size.Y;
        fill.Size = new Vec(MathF.Max(0, to - Left), fill.Size.Y);
        fill.At = new Vec(Left + fill.Size.X * fill.Pivot.X, height - (0.5f - fill.Pivot.Y) * fill.Size.Y);
    }

    bool IDraggable.GoesAlong => false;
    void IDraggable.OnDrag(PointerEvent e) => Pull(e);
    private protected override void OnPressed(PointerEvent e) => Pull(e);

    void Pull(PointerEvent e)
    {
        if (!Usable || Knob is null || Way == 0) return;
        float share = Math.Clamp((Object.FromWorld(e.World).X - Left) / Way, 0, 1), before = Value;
        Change(Minimum + (Maximum - Minimum) * share);
        // Heard at each tenth of the way, not at each movement.
        if (MathF.Floor(ShareOf(before) * 10) != MathF.Floor(ShareOf(Value) * 10)) TellUsed();
    }

    float ShareOf(float value) => Maximum > Minimum ? (value - Minimum) / (Maximum - Minimum) : 0;
}
