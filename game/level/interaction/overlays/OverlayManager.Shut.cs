using Zeza.Engine;

namespace Zeza_Common;

// How views are shut for good. None is as long as something is left in it: then it waits until the player has left it empty.
public abstract partial class OverlayManager<T>
{
    /// <summary>Why a view is shut: all was collected in it, a script bars it, or its spot in the scene is gone.</summary>
    private protected enum Because { Done, Barred, Hidden }

    readonly Dictionary<(T One, Because Why), Action> waiting = [];

    private protected void Shut(T one, Because why, Action shut)
    {
        if (BaseLevelManager.HasMoreIn(one.View)) Wait(one, why, shut);
        else shut();
    }

    void Wait(T one, Because why, Action shut)
    {
        waiting[(one, why)] = shut;
        After(0, ShutEmpty); // What the player has just done may only be noted after this.
    }

    /// <summary>Shuts for good what has waited for it and is empty now.</summary>
    private protected void ShutEmpty()
    {
        foreach (var (view, shut) in waiting.ToList())
        {
            if (BaseLevelManager.HasMoreIn(view.One.View)) continue;
            waiting.Remove(view);
            shut();
        }
    }

    /// <summary>Keeps the spots in the scene, whoever hides them, as long as they lead to something.</summary>
    private protected void KeepSpots()
    {
        foreach (var one in All)
            if (one.Spot.Alive() is { } spot) spot.Object.Allows = shown => shown || MayHide(one, spot.Object);
    }

    bool MayHide(T one, SceneObject spot)
    {
        if (!BaseLevelManager.HasMoreIn(one.View)) return true;
        Wait(one, Because.Hidden, spot.Hide);
        return false;
    }
}
