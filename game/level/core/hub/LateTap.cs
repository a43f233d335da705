using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Keeps taps off the room for a moment after a view has gone by itself: they were begun while the player still saw the view.</summary>
public sealed class LateTap : Component
{
    const float Moment = 0.3f;

    double? seenSince;

    protected override void OnEnabled() => seenSince = null;

    // On a slow machine the view is seen until the next frame, however long that takes.
    protected override void OnFrame()
    {
        seenSince ??= Stage.Time.RealNow;
        if (Stage.Time.RealNow - seenSince > Moment) Object.Hide();
    }
}
