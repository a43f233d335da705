namespace Zeza.Engine;

/// <summary>The mouse or the fingers: hosts and tests move it, components are told, scripts may ask.</summary>
public sealed class Pointer
{
    internal Pointer(Stage stage) { }

    /// <summary>Where the pointer is, in canvas units, (0, 0) in the middle.</summary>
    public Vec At { get; private set; }

    /// <summary>Went down in this frame, and no blocker swallowed it.</summary>
    public bool WentDown => false;

    /// <summary>Is down, and no blocker swallowed the press.</summary>
    public bool Held => false;

    /// <summary>Was lifted in this frame, and no blocker had swallowed the press.</summary>
    public bool WentUp => false;

    /// <summary>Where the fingers are that touch the screen now; a pressed mouse counts as one.</summary>
    public IReadOnlyList<Vec> Touches => [];

    /// <summary>How far the wheel was turned in this frame; up is positive.</summary>
    public float Wheel => 0;

    /// <summary>The host's side: what happens here is told to components in the next frame.</summary>
    public void Move(Vec at, int touch = 0) => At = at;
    public void Press(Vec at, int touch = 0) => At = at;
    public void Release(Vec at, int touch = 0) => At = at;
    public void Turn(Vec at, float wheel) => At = at;
}
