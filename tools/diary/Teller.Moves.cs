using Orun_Plix;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tools;

// Between two deeds a thing may shake, hop or light up, and then be as it was.
internal sealed partial class Teller
{
    const float Noticed = 0.05f;

    readonly HashSet<string> stirring = [];
    readonly HashSet<(string Thing, string Way)> told = []; // each way is told once
    readonly Dictionary<SceneObject, Movement> movements = [];
    int looks;

    void LookClosely()
    {
        looks++;
        if (!closely) rounds = new Rounds(stage!.Find.All<Animator>());
        foreach (var root in stage!.Scenes.Open.SelectMany(scene => scene.Roots)) LookClosely(root);
    }

    void LookClosely(SceneObject thing)
    {
        if (!thing.Shown || PassedOver.Contains(thing) || rounds.Switches(thing) || Waits(thing)) return;
        var motion = Flying.Contains(thing) || rounds.Moves(thing) ? default : Motion.Of(thing);
        if (!movements.TryGetValue(thing, out var movement)) movements[thing] = movement = new Movement(motion);
        movement.GoOn(motion, looks);
        foreach (var child in thing.Children) LookClosely(child);
    }

    /// <summary>Whether it moves until something is loaded, which never takes the same time.</summary>
    static bool Waits(SceneObject thing) => thing.Get<Film>() is not null || thing.Get<Handcar>() is not null || thing.Get<Throbber>() is not null;

    /// <summary>What has been elsewhere, or looked otherwise, than before and after the deed, and what sparked or was lit only in between.</summary>
    List<Move> TakeMoves()
    {
        var moves =
            from each in movements
            let flashes = IsFlash(each.Key, each.Value)
            where flashes || each.Value.TimesSparked > 0 || each.Value.FramesMoved > 0 // paths are slow, and most things lie still
            group (Movement: each.Value, Flashes: flashes) by each.Key.Path into same
            from move in MovesOf(same.Key, [.. same])
            select move;
        var taken = moves.OrderBy(move => move.Thing, StringComparer.Ordinal).ToList();
        foreach (var (thing, movement) in movements)
            if (movement.SeenIn < looks) movements.Remove(thing);
            else movement.Rest();
        return taken;
    }

    /// <param name="same">Those of one name.</param>
    IEnumerable<Move> MovesOf(string thing, List<(Movement Movement, bool Flashes)> same)
    {
        string way = Movement.Farthest(same.Select(each => each.Movement), looks);
        var moved = same.FindAll(each => each.Movement.FramesMoved > 0);
        float seconds = moved.Sum(each => each.Movement.FramesMoved) * FramesALook / 60f;
        if (closely ? moved.Count > 0 : way != "" && seconds >= Noticed)
            yield return new Move(thing, way, FormattableString.Invariant($"moves {Briefly(thing)}{Times(moved.Count)} {seconds:0.0} s{way}"));
        else if (same.Exists(each => each.Flashes)) yield return new Move(thing, "flashes", $"flashes {Briefly(thing)}");
        if (same.Sum(each => each.Movement.TimesSparked) is > 0 and var sparks) yield return new Move(thing, "sparks", $"sparks {Briefly(thing)}{Times(sparks)}");
    }

    /// <summary>Whether it has come and gone since the last deed, and not only with what it lies in.</summary>
    bool IsFlash(SceneObject thing, Movement movement) =>
        movement.IsNew && movement.SeenIn < looks && thing.Get<Drawn>() is not (null or Particles) && !(thing.Parent is { } whole && movements.GetValueOrDefault(whole) is { IsNew: true });

    IEnumerable<string> LinesOf(List<Move> moves, bool onlyLookedOn) =>
        from move in moves
        where closely || (onlyLookedOn || !stirring.Contains(move.Thing)) && told.Add((move.Thing, move.Way))
        select $"  {move.Line}";

    /// <summary>A way in which a thing has moved, and how that is told.</summary>
    readonly record struct Move(string Thing, string Way, string Line);
}
