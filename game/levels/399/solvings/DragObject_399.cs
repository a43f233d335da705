using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_399;

/// <summary>An animal that rides on the disc until it is sent home. It stands at the origin of a seat of its own.</summary>
public sealed class DragObject_399 : Component
{
    // In units of the world.
    const float Reach = 0.2f;

    const float WalkSeconds = 0.5f;

    SceneObject startParent = null!;
    int startId;
    Tween? walk;

    /// <summary>The marker that it stands on, or stood on last.</summary>
    public int currentId;

    public int finalId;

    public bool IsHome => Object.Parent != startParent;

    // Like the cabins of a big wheel, it stays upright.
    protected override void OnFrame() => Object.WorldTurn = 0;

    internal void TakeStart() => (startParent, startId) = (Object.Parent!, currentId);

    internal void GoBack()
    {
        MoveInto(startParent);
        currentId = startId;
    }

    internal void WalkInto(SceneObject home, Action arrived)
    {
        var from = Object.WorldAt;
        MoveInto(home);
        Object.WorldAt = from;
        walk = Object.MoveLocalTo(Vec.Zero, WalkSeconds).Then(arrived);
    }

    internal void MoveInto(SceneObject place)
    {
        walk?.Kill();
        Object.SetParent(place);
        (Object.At, Object.Scale) = (Vec.Zero, Vec.One);
    }

    internal void CheckPoint(List<Placer_399> markers) =>
        currentId = markers.Find(marker => Vec.Distance(marker.Object.WorldAt, Object.WorldAt) <= Reach)?.id ?? currentId;
}
