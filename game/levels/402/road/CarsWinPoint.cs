using Zeza.Engine;

namespace ZezaCommon.Level402;

/// <summary>A toy car that has a bay of its own in the garage.</summary>
public sealed class CarsWinPoint : Component
{
    public required SceneObject carWinPoint;

    internal Vec Start;
}
