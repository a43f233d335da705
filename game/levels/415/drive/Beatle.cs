using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_415;

/// <summary>The ladybird that travels on the windscreen, from one point to another.</summary>
public sealed class Beatle : Component
{
    const float WalkSeconds = 2;

    public required List<SceneObject> Points;

    protected override void OnStarted() => MoveToPoint();

    void MoveToPoint() => Object.MoveLocalTo(Points[Stage.Chance.Next(Points.Count)].At, WalkSeconds).Then(MoveToPoint);
}
