using System.Runtime.CompilerServices;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>What the checks of a level's data ask of its other parts: before a scene is played, its managers don't know each other yet.</summary>
static class LevelCheck
{
    // Hundreds of rows ask for the same few managers, each time a level is opened.
    static readonly ConditionalWeakTable<Scene, Dictionary<Type, object?>> known = [];

    public static T? InScene<T>(this Component part) where T : class
    {
        var found = known.GetOrCreateValue(part.Object.Scene);
        return (T?)(found[typeof(T)] = found.GetValueOrDefault(typeof(T))
            ?? part.Object.Scene.Objects().Select(thing => thing.Get<T>()).FirstOrDefault(one => one is not null));
    }

    /// <summary>Whether a clue is there; -1 means none, and is always right.</summary>
    public static bool HasClue(this Component part, int id) =>
        id == -1 || part.InScene<BaseHintManager>() is not { } hints || hints.GetHintClueObject(id) is not null;

    /// <summary>Whether what follows a finished step is there.</summary>
    public static bool CanFollow(this Component part, DoNextOnComplete next, int id) => next switch
    {
        DoNextOnComplete.OpenZS => part.InScene<ZoomShotManager>()?.FindZoomShot(id) is not null,
        DoNextOnComplete.OpenIP => part.InScene<InnerPanelManager>()?.FindInnerPanel(id) is not null,
        _ => true,
    };
}
