using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_396.Puzzle1;

/// <summary>Stands at the end of a row of the red machine and counts the weights in it.</summary>
public sealed class L1_P1_Raycast : Component
{
    /// <summary>How many weights the row must hold.</summary>
    public int Value;

    /// <summary>The row runs to the right; otherwise downwards.</summary>
    public bool isRight;

    public required SceneObject GreenLight;
    public required SceneObject RedLight;

    /// <summary>The row holds its number.</summary>
    public bool isWin { get; private set; }

    internal void Count(IEnumerable<SceneObject> weights) => ShowLight(weights.Count(Meets) == Value);

    internal void ShowLight(bool right)
    {
        isWin = right;
        GreenLight.Shown = right;
        RedLight.Shown = !right;
    }

    // Whether a line from here along the row goes through the weight.
    bool Meets(SceneObject weight)
    {
        var (at, half) = (Object.FromWorld(weight.WorldAt), weight.Size / 2);
        return isRight ? at.X > 0 && MathF.Abs(at.Y) < half.Y : at.Y < 0 && MathF.Abs(at.X) < half.X;
    }
}
