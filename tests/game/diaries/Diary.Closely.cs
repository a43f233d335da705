/*
 * Gathers what happens between two reports and turns it into lines of text. LookClosely counts a
 * frame at each call, walks through the shown objects of the open scenes and adds to movements and
 * sparks. Moves reports and clears these, while Lying and Playing compare the present with what
 * they found at their last call. Lines of a kind are sorted ordinally, so that their order doesn't
 * depend on the scene or the language of the computer.
 */
using Zeza.Engine;
using Zeza.Tools;

namespace Zeza.Tests;

// Who looks closely sees each frame: what moves, how long and how far, also if it comes back or goes away within a step; what sparks; how loud it is; and how every piece lies then.
sealed partial class Diary
{
    readonly Dictionary<SceneObject, Movement> movements = [];
    readonly HashSet<Particles> sparking = [];
    readonly List<string> sparks = [];
    HashSet<(string Look, string Place)> lying = [];
    HashSet<string> playing = [];
    int frame;

    void LookClosely()
    {
        frame++;
        foreach (var root in stage!.Scenes.Open.SelectMany(scene => scene.Roots)) LookClosely(root);
    }

    void LookClosely(SceneObject thing)
    {
        // A hidden object hides its children too. Their movements aren't carried on in this frame,
        // and Moves then forgets them.
        if (!thing.Shown) return;
        var motion = Motion.Of(thing);
        if (!movements.TryGetValue(thing, out var movement)) movements[thing] = movement = new Movement(motion);
        movement.GoOn(motion, frame);
        if (thing.Get<Particles>() is { } particles)
        {
            // A burst counts once: Add is true only in the first frame that finds it playing, and
            // stopping takes it out, so that the next start counts again.
            if (!particles.IsPlaying) sparking.Remove(particles);
            else if (sparking.Add(particles)) sparks.Add(thing.Path);
        }
        foreach (var child in thing.Children) LookClosely(child);
    }

    IEnumerable<string> Moves()
    {
        // Objects with the same path share a line, and their moved frames are added up at 60 to
        // the second: two with 45 frames each give x2 and 1.5 s.
        foreach (var same in movements.Where(each => each.Value.FramesMoved > 0).GroupBy(each => each.Key.Path, each => each.Value).OrderBy(same => same.Key, StringComparer.Ordinal))
            yield return FormattableString.Invariant($"  moves {same.Key}{Times(same.Count())} {same.Sum(movement => movement.FramesMoved) / 60f:0.0} s{Movement.Farthest(same, frame)}");
        // Modern .NET allows Remove while a dictionary is walked through. Moves is an iterator, so
        // this clearing happens only when the caller reads past the lines above.
        foreach (var (thing, movement) in movements)
            if (movement.SeenIn < frame) movements.Remove(thing);
            else movement.Rest();
        foreach (var (name, times) in sparks.CountBy(name => name).OrderBy(same => same.Key, StringComparer.Ordinal)) yield return $"  sparks {name}{Times(times)}";
        sparks.Clear();
    }

    /// <summary>Where all that can be seen lies now and didn't before, and where it no longer does.</summary>
    IEnumerable<string> Lying()
    {
        // A piece that moved shows up twice: listed at 10,20 before and at 30,20 now, it gives
        // "30,20 not 10,20" under its look.
        var (before, now) = (lying, new HashSet<(string Look, string Place)>());
        foreach (var thing in stage!.Scenes.Open.SelectMany(scene => scene.Roots).SelectMany(root => root.Tree(hiddenToo: false)))
            if (thing.Get<Drawn>() is not (null or Particles) && OpacityOf(thing) > 0.05f) now.Add((PoseOf(thing), $"{Tens(thing.CanvasAt.X)},{Tens(thing.CanvasAt.Y)}"));
        lying = now;
        return now.Except(before).Concat(before.Except(now).Select(gone => (gone.Look, Place: $"not {gone.Place}")))
            .GroupBy(piece => piece.Look, piece => piece.Place).OrderBy(same => same.Key, StringComparer.Ordinal).Select(same => $"  lies  {same.Key}: {string.Join(' ', same)}");
    }

    static string PoseOf(SceneObject thing)
    {
        var picture = thing.Get<Picture>();
        var size = thing.Size * thing.WorldScale;
        // A remainder keeps its sign in C#, so 360 is added before the second one: -90 becomes
        // 270.
        int turn = (Tens(thing.WorldTurn) % 360 + 360) % 360, clear = Tens(100 * OpacityOf(thing));
        string?[] parts =
        [
            Path.GetFileName(picture?.Image?.Name) ?? thing.Name, $"{Tens(size.X)}x{Tens(size.Y)}", turn == 0 ? null : $"turned {turn}", clear == 100 ? null : $"{clear}% clear",
            (picture?.Colour ?? thing.Get<Label>()?.Colour) is { } colour && colour != Colour.White ? $"{colour}" : null,
            picture?.Glow is { } glow ? $"glow {glow}" : null, picture is null or { Fill: 1 } ? null : $"{Tens(100 * picture.Fill)}% full",
        ];
        return string.Join(' ', parts.OfType<string>());
    }

    /// <summary>What goes on all the time and has just begun, or become louder or softer.</summary>
    IEnumerable<string> Playing()
    {
        var before = playing;
        // The loudness is part of the text that is compared, so a loop that grows louder counts as
        // new; one that has ended isn't reported.
        playing = [.. stage!.Mixer.Playing.Where(sound => sound.Loop).Select(sound => Path.GetFileName(sound.Clip.Name) + LoudnessOf(sound))];
        return playing.Except(before).Order(StringComparer.Ordinal).Select(sound => $"  plays {sound}");
    }

    string LoudnessOf(Playback sound) => Tens(100 * sound.Volume * stage!.Mixer.LevelOf(sound.Group)) is not 100 and var loudness ? $" at {loudness}%" : "";

    static string Times(int count) => count > 1 ? $" x{count}" : "";
}
