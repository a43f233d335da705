using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Keeps taps off the room for a moment after something has gone by itself: they were begun while the player still saw it.</summary>
public sealed class LateTap : Component
{
    /// <summary>For so many seconds a tap still belongs to what has gone by itself.</summary>
    public const float Moment = 0.5f;

    double? seenSince;
    float leaves;

    /// <summary>Begins now.</summary>
    /// <param name="gone">What only covered its own place; without it the whole screen is meant.</param>
    /// <param name="leaving">For how many seconds it is still on its way out.</param>
    internal void Catch(SceneObject? gone = null, float leaving = 0)
    {
        Object.Hide();
        leaves = leaving;
        Object.Size = gone?.Size ?? Vec.Zero;
        if (gone is not null) Object.CanvasAt = gone.CanvasAt;
        Object.Show();
    }

    protected override void OnEnabled() => seenSince = null;

    // On a slow machine the thing is seen until the next frame, however long that takes.
    protected override void OnFrame()
    {
        seenSince ??= Stage.Time.RealNow;
        // Who drags something to a place that was covered means that place.
        bool isDraggedTo = Object.Size != Vec.Zero && Stage.Pointer.Drags;
        if (isDraggedTo || Stage.Time.RealNow - seenSince > leaves + Moment) Object.Hide();
    }
}
