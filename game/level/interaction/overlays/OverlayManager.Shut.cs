using Zeza.Engine;

namespace Zeza_Common;

// How views are shut for good. None is as long as something is left in it: then it waits until the player has left it empty.
public abstract partial class OverlayManager<T>
{
    readonly Dictionary<T, HashSet<Action>> waiting = [];

    private protected void Shut(T one, Action shut)
    {
        if (BaseLevelManager.HasMoreIn(one.View)) Wait(one, shut);
        else shut();
    }

    /// <summary>Takes back what still waits for its view to be empty.</summary>
    private protected void ShutNoMore(T one, Action shut) => waiting.GetValueOrDefault(one)?.Remove(shut);

    void Wait(T one, Action shut)
    {
        waiting.TryAdd(one, []);
        waiting[one].Add(shut);
        After(0, ShutEmpty); // What the player has just done may only be noted after this.
    }

    /// <summary>Shuts for good what has waited for it and is empty now.</summary>
    private protected void ShutEmpty()
    {
        foreach (var (one, all) in waiting.ToList())
        {
            if (BaseLevelManager.HasMoreIn(one.View)) continue;
            waiting.Remove(one);
            foreach (var shut in all) shut();
        }
    }

    /// <summary>Keeps the spots in the scene, whoever hides them, as long as they lead to something.</summary>
    private protected void KeepSpots()
    {
        foreach (var one in All)
            foreach (var place in one.Places) place.Allows = shown => shown || MayHide(one, place);
    }

    bool MayHide(T one, SceneObject place)
    {
        if (!BaseLevelManager.HasMoreIn(one.View)) return true;
        Wait(one, place.Hide);
        return false;
    }
}
