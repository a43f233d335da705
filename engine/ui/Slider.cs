namespace Zeza.Engine;

/// <summary>A value between two ends, pulled by a knob or only shown as a filled bar.</summary>
public class Slider : Component
{
    public bool Interactable { get; set; } = true;
    public float Minimum { get; set; }
    public float Maximum { get; set; } = 1;

    /// <summary>Only whole numbers.</summary>
    public bool Whole { get; set; }

    /// <summary>Kept between the ends; setting it from code raises nothing.</summary>
    public float Value { get; set => field = Math.Clamp(Whole ? MathF.Round(value) : value, Minimum, Math.Max(Minimum, Maximum)); }

    public SceneEvent<float> OnChanged { get; set; } = new();

    /// <summary>Moves from one end of the slider to the other.</summary>
    public SceneObject? Knob { get; set; }

    /// <summary>Is shown as far as the value has come.</summary>
    public SceneObject? Fill { get; set; }

    /// <summary>Sets the value as the player does: what listens for changes is told.</summary>
    public void Change(float value)
    {
        float before = Value;
        Value = value;
        if (Value != before) OnChanged.Raise(Value);
    }
}
