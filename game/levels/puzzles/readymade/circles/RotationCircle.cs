using Zeza.Engine;

namespace ZezaCommon.Quilrane.Level06;

/// <summary>A circle that its button turns; it starts as the scene has turned it.</summary>
public sealed class RotationCircle : Component
{
    public required Button Button;
}
