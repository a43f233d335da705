using Zeza.Engine;

namespace Zeza_Common;

/// <summary>What a close-up or inner panel still has for the player. It goes by the level's record, so that it is right also while a level is being opened.</summary>
static class Leftovers
{
    /// <summary>Whether something in a view, or in what can be opened from there, is left to take, to use or to solve.</summary>
    public static bool HasMoreIn(this BaseLevelManager level, SceneObject view)
    {
        List<SceneObject> views = [view];
        for (int i = 0; i < views.Count; i++) views.AddRange(OpenedFrom(level, views[i]).Except(views).ToList());
        return views.Exists(place => HasMore(level, place));
    }

    static IEnumerable<SceneObject> OpenedFrom(BaseLevelManager level, SceneObject view)
    {
        IEnumerable<Overlay> all = [.. level.ZoomShotManager.Alive()?.ZoomShots ?? [], .. level.InnerPanelManager.Alive()?.InnerPanels ?? []];
        return all.Where(one => IsIn(view, one.Spot)).Select(one => one.View);
    }

    static bool HasMore(BaseLevelManager level, SceneObject view) =>
        level.InventoryObjectManager.Alive()?.HasPieceIn(view) == true
        || level.AnimationManager.Alive()?.HasStepIn(view) == true
        || level.BaseHintManager.Alive()?.HintClueObjects.Exists(clue => clue is { HintType: HintType.Solving, IsCompleted: false } && IsIn(view, clue.Button)) == true;

    /// <summary>Whether something belongs to a view, shown or not.</summary>
    public static bool IsIn(SceneObject view, Component? part) => part.Alive() is { } there && there.Object.IsBelow(view);
}
