namespace Zeza.Engine;

/// <summary>What the player looks at, in canvas units whatever the window; (0, 0) is its middle.</summary>
public sealed class Screen
{
    /// <summary>Whether the screen stands upright, as some games want it.</summary>
    public bool Portrait { get; set; }

    public Vec Size => Portrait ? new Vec(720, 1280) : new Vec(1280, 720);

    public Vec LowerLeft => -Size / 2;
    public Vec UpperRight => Size / 2;

    /// <summary>How many dots a phone of this size has on an inch; games measure swipes with it.</summary>
    public float DotsPerInch => 267;
}
