using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tools;

// Between two deeds a thing may shake, hop or light up, and then be as it was.
internal sealed partial class Teller
{
    readonly HashSet<string> stirring = [];
    readonly HashSet<(string Thing, string Way)> told = []; // each way is told once
    readonly Dictionary<SceneObject, Movement> movements = [];
    int looks;

    void LookClosely()
    {
        looks++;
        rounds = new Rounds(stage!.Find.All<Animator>());
        foreach (var root in stage.Scenes.Open.SelectMany(scene => scene.Roots).Where(root => root.Get<Film>() is null)) LookClosely(root); // a film's wheel turns until that is ready, which is never the same
    }

    void LookClosely(SceneObject thing)
    {
        if (!thing.Shown || PassedOver.Contains(thing) || rounds.Switches(thing)) return;
        var motion = Flying.Contains(thing) || rounds.Moves(thing) ? default : Motion.Of(thing);
        if (!movements.TryGetValue(thing, out var movement)) movements[thing] = movement = new Movement(motion);
        movement.GoOn(motion, looks);
        foreach (var child in thing.Children) LookClosely(child);
    }

    /// <summary>What has been elsewhere, or looked otherwise, than before and after the deed, and what sparked or was lit only in between.</summary>
    List<(string Thing, string Way, float Seconds, bool Flashes)> TakeMoves()
    {
        var moves =
            from each in movements
            let isFlash = IsFlash(each.Key, each.Value)
            where isFlash || each.Value.FramesMoved > 0 // paths are slow, and most things lie still
            group (each.Value, IsFlash: isFlash) by each.Key.Path into same
            let way = Movement.Farthest(same.Select(each => each.Value), looks)
            let flashes = way == "" && same.Any(each => each.IsFlash)
            where closely || way != "" || flashes
            select (Thing: same.Key, way, same.Sum(each => each.Value.FramesMoved) * FramesALook / 60f, flashes);
        var taken = moves.OrderBy(move => move.Thing, StringComparer.Ordinal).ToList();
        foreach (var (thing, movement) in movements)
            if (movement.SeenIn < looks) movements.Remove(thing);
            else movement.Rest();
        return taken;
    }

    /// <summary>Whether it has sparked since the last deed, or come and gone, and not only with what it lies in.</summary>
    bool IsFlash(SceneObject thing, Movement movement) =>
        movement.HasSparked || movement.IsNew && movement.SeenIn < looks && thing.Get<Drawn>() is not null && !(thing.Parent is { } whole && movements.GetValueOrDefault(whole) is { IsNew: true });

    IEnumerable<string> LinesOf(List<(string Thing, string Way, float Seconds, bool Flashes)> moves, bool onlyLookedOn) =>
        from move in moves
        where (onlyLookedOn || !stirring.Contains(move.Thing)) && told.Add((move.Thing, move.Way))
        select move.Flashes ? $"  flashes {Briefly(move.Thing)}" : FormattableString.Invariant($"  moves {Briefly(move.Thing)} {move.Seconds:0.0} s{move.Way}");
}
