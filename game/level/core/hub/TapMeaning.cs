using Zeza.Engine;

namespace Zeza_Common;

/// <summary>What the player meant when he tapped too early, so that nothing else is done for it later.</summary>
sealed class TapMeaning
{
    readonly BaseLevelManager level;
    readonly SceneObject? thing;
    readonly Vec at, size;
    readonly LevelView? view;
    readonly double time;

    /// <param name="tapped">What he saw there, or nothing.</param>
    public TapMeaning(BaseLevelManager level, SceneObject? tapped)
    {
        this.level = level;
        time = level.Stage.Time.Now;
        thing = Answering(tapped);
        if (thing is null || FillsScreen || IsPaid(thing)) thing = null;
        else (at, size) = PlaceOf(thing);
        if (!level.IsLeavingView) view = level.View;
    }

    // Beside a close-up a tap leaves it: nobody leaves a picture that he hasn't seen yet.
    bool FillsScreen => thing!.Size.X >= level.Stage.Screen.Size.X && thing.Size.Y >= level.Stage.Screen.Size.Y;

    /// <summary>Whether it is what a tap would meet now, or what has taken its place, as an open door that of a shut one.</summary>
    public bool Holds(SceneObject? there) =>
        thing is not null && (view is null || view == level.View) && Answering(there) is { } now
        && (now == thing || HasReplacedIt(now)) && !(OnlySpeaks(now) && level.AlphaTextManager.Alive()?.SaidAt > time);

    bool HasReplacedIt(SceneObject now)
    {
        if (thing.Alive() is { ShownInScene: true } || IsPaid(now)) return false;
        var (nowAt, nowSize) = PlaceOf(now);
        return Vec.Distance(at, nowAt) < size.Length / 4 && nowSize.Length > size.Length / 2 && nowSize.Length < size.Length * 2;
    }

    bool IsPaid(SceneObject key) => level.MainContainerLevelManager.IsPaid(key);

    // Its line would hide the one that belongs to what has just happened.
    static bool OnlySpeaks(SceneObject thing) => thing.Get<Button>() is null;

    static (Vec At, Vec Size) PlaceOf(SceneObject thing) => (thing.CanvasAt, thing.Size * thing.WorldScale);

    /// <summary>The nearest thing, from what lies there upwards, that answers the pointer.</summary>
    public static SceneObject? Answering(SceneObject? thing) => (thing?.GetInParents<IPointerHandler>() as Component)?.Object;
}
