using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_413;

/// <summary>Steers the contact by four buttons; each press is one push.</summary>
public sealed class GyroRotation2 : Component
{
    public required BallMagnet Ball;

    /// <summary>How fast a push makes it, in world units a second.</summary>
    public float buttonmoveSpeed = 5.4f;

    public void rightButton() => Ball.Push(new Vec(buttonmoveSpeed, 0));
    public void LeftButton() => Ball.Push(new Vec(-buttonmoveSpeed, 0));
    public void UpButton() => Ball.Push(new Vec(0, buttonmoveSpeed));
    public void DownButton() => Ball.Push(new Vec(0, -buttonmoveSpeed));
}
