using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tools;

// Between two deeds a thing may shake, hop or light up, and then be as it was.
internal sealed partial class WalkDiary
{
    // A shake that swings ten or twenty times a second is never met at its middle.
    const int FramesALook = 4;

    readonly HashSet<string> stirring = [];
    readonly HashSet<(string Thing, string Way)> told = []; // each way is told once
    HashSet<SceneObject> unwatched = [], flying = [];
    Dictionary<SceneObject, Movement> movements = [];
    int looks;

    // The bar lights up what is touched; where its things lie is told by what is carried. How close-ups fly is the same in all levels.
    void WatchClosely()
    {
        movements = [];
        unwatched = [.. passedOver.Where(thing => thing != sitting!.Hub.InventoryManager?.Object)];
        var hub = sitting!.Hub;
        flying = [.. sitting.All<InventorySlot>().Select(slot => slot.Object), .. hub.ZoomShotManager.ZoomShots.Select(shot => shot.View), .. hub.InnerPanelManager.InnerPanels.Select(panel => panel.View)];
    }

    void LookClosely()
    {
        looks++;
        foreach (var root in sitting!.Stage.Scenes.Open.SelectMany(scene => scene.Roots).Where(root => root.Get<Film>() is null)) LookClosely(root); // a film's wheel turns until that is ready, which is never the same
    }

    void LookClosely(SceneObject thing)
    {
        if (!thing.Shown || unwatched.Contains(thing) || rounds.Switches(thing)) return;
        var motion = flying.Contains(thing) || rounds.Moves(thing) ? default : Motion.WithLight(thing);
        if (!movements.TryGetValue(thing, out var movement)) movements[thing] = movement = new Movement(motion);
        movement.GoOn(motion, looks);
        foreach (var child in thing.Children) LookClosely(child);
    }

    /// <summary>What still moves, although nobody has done anything for a while, is never told.</summary>
    void Stir()
    {
        int calm = looks - GlancesOfRest * FramesAGlance / FramesALook;
        foreach (var (thing, movement) in movements)
            if (movement.MovedIn > calm) stirring.Add(thing.Path);
    }

    /// <summary>What has been elsewhere, or looked otherwise, than before and after the deed, and what was lit only in between.</summary>
    List<(string Thing, string Way, float Seconds)> Moves()
    {
        var moves =
            from each in movements
            let isFlash = IsFlash(each.Key, each.Value)
            where isFlash || each.Value.FramesMoved > 0 // paths are slow, and most things lie still
            group (each.Value, IsFlash: isFlash) by each.Key.Path into same
            let way = Movement.Farthest(same.Select(each => each.Value), looks)
            where way != "" || same.Any(each => each.IsFlash)
            select (Thing: same.Key, Way: way, Seconds: same.Sum(each => each.Value.FramesMoved) * FramesALook / 60f);
        var sorted = moves.OrderBy(move => move.Thing, StringComparer.Ordinal).ToList();
        foreach (var (thing, movement) in movements)
            if (movement.SeenIn < looks) movements.Remove(thing);
            else movement.Rest();
        return sorted;
    }

    /// <summary>Whether it has come and gone since the last deed, and not only with what it lies in.</summary>
    bool IsFlash(SceneObject thing, Movement movement) =>
        movement.IsNew && movement.SeenIn < looks && thing.Get<Drawn>() is not null && !(thing.Parent is { } whole && movements.GetValueOrDefault(whole) is { IsNew: true });

    IEnumerable<string> MovesOf(Entry entry) =>
        from move in entry.Moves
        where (entry.LooksOn || !stirring.Contains(move.Thing)) && told.Add((move.Thing, move.Way))
        select move.Way == "" ? $"  flashes {Briefly(move.Thing)}" : FormattableString.Invariant($"  moves {Briefly(move.Thing)} {move.Seconds:0.0} s{move.Way}");
}
