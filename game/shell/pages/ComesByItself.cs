using Zeza.Engine;

namespace Orun_Plix;

/// <summary>A page that comes by itself takes no click for half a second: that was meant for what lay there before.</summary>
public sealed class ComesByItself : Component
{
    const float Glance = 0.5f;

    SceneObject? cover;
    float seenFor;

    protected override void OnEnabled()
    {
        if (cover is null) (cover = new SceneObject(Object.Scene, "unread", Object)).Add<Blocker>();
        cover.Show();
        seenFor = 0;
    }

    protected override void OnFrame()
    {
        if (!cover!.Shown || PageKeys.Topmost?.Object != Object) return;
        seenFor += Stage.Time.RealDelta;
        if (seenFor >= Glance) cover.Hide();
    }
}
