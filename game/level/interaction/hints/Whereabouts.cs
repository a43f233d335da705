using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Finds where the things of a level lie: in which room and view, and what leads there.</summary>
sealed class Whereabouts(BaseLevelManager level)
{
    // Views are opened from within others, but not deeper.
    const int Deepest = 8;

    /// <summary>The close-up or inner panel that is open, or none.</summary>
    public Overlay? OpenView => level.View is var now ? now.CloseUp ?? now.Panel : null;

    /// <summary>The close-up or inner panel in which a thing lies, or none.</summary>
    public Overlay? ViewOf(SceneObject thing)
    {
        foreach (var shot in level.ZoomShotManager.ZoomShots)
            if (thing.IsBelow(shot.ZoomShotObject)) return shot;
        foreach (var panel in level.InnerPanelManager.InnerPanels)
            if (thing.IsBelow(panel.InnerPanel)) return panel;
        return null;
    }

    /// <summary>The view that a button opens, or none.</summary>
    public Overlay? ViewBehind(Button button)
    {
        foreach (var shot in level.ZoomShotManager.ZoomShots)
            if (shot.TriggerButton == button) return shot;
        foreach (var panel in level.InnerPanelManager.InnerPanels)
            if (panel.TriggerButton == button) return panel;
        return null;
    }

    /// <summary>The views that have to be open for a thing, the innermost first.</summary>
    public IEnumerable<Overlay> ViewsAround(SceneObject thing)
    {
        for (int depth = 0; depth < Deepest && ViewOf(thing) is { } view; depth++)
        {
            yield return view;
            if (view.Spot?.Object is not { } spot) yield break;
            thing = spot;
        }
    }

    /// <summary>Whether the player has to leave the open view or the room for a thing.</summary>
    public bool LiesElsewhere(SceneObject thing)
    {
        var views = ViewsAround(thing).ToList();
        var first = views.LastOrDefault()?.Spot?.Object ?? thing;
        int room = level.BGs.FindIndex(first.IsBelow);
        return room >= 0 && (room != level.CurrentBGIndex || OpenView is { } view && !views.Contains(view));
    }

    /// <summary>The first thing to tap on the way to another: the thing itself where it can be seen now, or the spot that opens its view, or that view's.</summary>
    public SceneObject Towards(SceneObject thing)
    {
        foreach (var view in ViewsAround(thing).TakeWhile(view => view != OpenView)) thing = view.Spot?.Object ?? thing;
        return thing;
    }

    /// <summary>Whether a thing would be seen if the player went where it lies. What has no size only marks a place: it counts as there even while it is hidden, as does what lies in no room or view.</summary>
    public bool IsThere(SceneObject thing)
    {
        if (thing.Size == Vec.Zero) return true;
        var place = PlaceOf(thing);
        for (var at = thing; place is not null && at != place; at = at.Parent!)
            if (!at.Shown) return false;
        return true;
    }

    /// <summary>Whether a tap where a hidden thing lies opens something.</summary>
    public bool IsUnderLid(SceneObject thing)
    {
        var place = PlaceOf(thing);
        for (var at = thing.Stage.Pointer.Under(thing.CanvasAt); at is not null && at != place; at = at.Parent)
            if (at.Get<Button>() is not null) return place is not null && at.IsBelow(place);
        return false;
    }

    /// <summary>Whether a tap where a thing of the open view lies would meet something else. What has no size marks a place for just that.</summary>
    public bool IsCovered(SceneObject thing) => thing.Size != Vec.Zero && OpenView is not null && ViewOf(thing) == OpenView && !IsFree(thing);

    /// <summary>Whether a tap where a thing lies would meet nothing before it.</summary>
    public static bool IsFree(SceneObject thing) => new Finder(thing.Stage).Listener<IClickable>(thing.CanvasAt) is not { } tapped || tapped == thing || tapped.IsBelow(thing);

    SceneObject? PlaceOf(SceneObject thing) => ViewOf(thing)?.View ?? level.BGs.Find(thing.IsBelow);
}
