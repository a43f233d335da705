using Zeza.Engine;

namespace Zeza_Common;

// Over the places of things that lie in something shut, a lid stands ajar: nobody looks for them among what lies about.
public partial class HiddenGameManager
{
    const float LooksFor = 3;

    readonly HashSet<HiddenGameObjects> inSight = [];
    double looksUntil;
    int looked;

    /// <summary>One in each place of the tray.</summary>
    public List<SceneObject> Lids = [];

    bool HasLids { get; set; }

    protected override void OnFrame()
    {
        if (!HiddenGame.Shown) return;
        WatchWhatMoves();
        if (!HasLids || Stage.Time.Now > looksUntil) return;
        // One a frame: it takes a while to look all over a thing.
        var thing = HiddenGameObjects[++looked % HiddenGameObjects.Count];
        if (LidOf(thing) is { } lid) lid.Shown = IsWanted(thing) && IsShutIn(thing, lid.Shown);
    }

    /// <summary>Something may have been opened, or other things are wanted now: looks on until all that moves has come to rest.</summary>
    internal void LookForLids() => looksUntil = Stage.Time.Now + LooksFor;

    // What flies over a thing that was seen doesn't shut it in.
    bool IsShutIn(HiddenGameObjects thing, bool before)
    {
        if (inSight.Contains(thing)) return false;
        if (BaseHiddenGameHintManager!.IsCovered(thing.HiddenGameObject) is not { } isCovered)
        {
            LookForLids();
            return before;
        }
        if (!isCovered) inSight.Add(thing);
        return isCovered;
    }

    SceneObject? LidOf(HiddenGameObjects thing) => Lids.Find(lid => lid.Parent == thing.SlotGameObject.Parent);

    // Where no shape is seen, nobody looks for anything yet.
    bool IsWanted(HiddenGameObjects thing) =>
        !isComplete && thing.AlphaSlotObject is { Shown: true, Alpha: > 0 } && !thing.SlotGameObject.Shown && thing.HiddenGameObject.Get<Button>() is { Interactable: true };
}
