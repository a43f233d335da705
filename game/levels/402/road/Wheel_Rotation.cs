using Zeza.Engine;

namespace ZezaCommon.Level402;

/// <summary>Turns for ever, as the sails of the toy windmill do.</summary>
public sealed class Wheel_Rotation : Component
{
    /// <summary>In degrees a second.</summary>
    public int rotationSpeed;

    protected override void OnFrame() => Object.Turn = (Object.Turn + Stage.Time.Delta * rotationSpeed) % 360;
}
