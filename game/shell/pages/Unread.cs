using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Lies over a page that nobody has asked for until it has been seen for half a second: the player's click was meant for what lay there before.</summary>
public sealed class Unread : Component
{
    const float Glance = 0.5f;

    float seenFor;

    /// <summary>For a page that the player opens, too, when it comes by itself for once.</summary>
    public static void Cover(SceneObject page)
    {
        var cover = new SceneObject(page.Scene, "unread", page);
        cover.Add<Blocker>();
        cover.Add<Unread>();
    }

    /// <summary>Opens a page in the player's place, and covers it.</summary>
    public static void Open(Action open)
    {
        open();
        if (PageKeys.Topmost?.Object.GetInParents<Furniture>() is { } page) Cover(page.Object);
    }

    protected override void OnFrame()
    {
        if (PageKeys.Topmost?.Object.GetInParents<Furniture>() != Object.GetInParents<Furniture>()) return;
        seenFor += Stage.Time.RealDelta;
        if (seenFor >= Glance) Object.Destroy();
    }
}
