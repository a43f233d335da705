using Zeza.Engine;

namespace Zeza.Tests;

// Who looks closely sees each frame: what moves, how long and how far, also if it comes back or goes away within a step; what sparks; how loud it is; and how every piece lies then.
sealed partial class Diary
{
    readonly Dictionary<SceneObject, Way> ways = [];
    readonly HashSet<Particles> sparking = [];
    readonly List<string> sparks = [];
    HashSet<(string Look, string Place)> lying = [];
    HashSet<string> playing = [];
    int frame;

    /// <summary>How a thing has moved since the last step.</summary>
    sealed class Way(Motion now)
    {
        const int Rough = 5;

        static readonly string[] units = ["right", "up", "degrees", "% wide", "% high", "% clear"];

        readonly float[] first = Measures(now), least = Measures(now), most = Measures(now);
        Motion last = now;

        public int FramesMoved { get; private set; }
        public int SeenIn { get; private set; }

        public void GoOn(Motion to, int frame)
        {
            SeenIn = frame;
            if (to == last) return;
            (last, FramesMoved) = (to, FramesMoved + 1);
            foreach (var (i, value) in Measures(to).Index()) (least[i], most[i]) = (Math.Min(least[i], value), Math.Max(most[i], value));
        }

        /// <summary>How far it was beyond where it began and ended; for one that has gone, how far it came.</summary>
        public IEnumerable<(string Unit, int By)> Beyond(bool hasGone)
        {
            float[] end = hasGone ? first : Measures(last);
            for (int i = 0; i < units.Length; i++)
            {
                yield return (units[i], Roughly(most[i] - Math.Max(first[i], end[i])));
                yield return (units[i], Roughly(least[i] - Math.Min(first[i], end[i])));
            }
        }

        public void Rest()
        {
            if (FramesMoved == 0) return;
            FramesMoved = 0;
            foreach (float[] measures in (float[][])[first, least, most]) Measures(last).CopyTo(measures, 0);
        }

        static float[] Measures(Motion motion) =>
            [motion.At.X, motion.At.Y, motion.Turn, 100 * motion.Scale.X * Cos(motion.FlipY), 100 * motion.Scale.Y * Cos(motion.FlipX), 100 * motion.Alpha];

        static float Cos(float degrees) => MathF.Cos(degrees * MathF.PI / 180);
        static int Roughly(float value) => (int)Math.Round(value / Rough) * Rough;
    }

    void LookClosely()
    {
        frame++;
        foreach (var root in stage!.Scenes.Open.SelectMany(scene => scene.Roots)) LookClosely(root);
    }

    void LookClosely(SceneObject thing)
    {
        if (!thing.Shown) return;
        var motion = Motion.Of(thing);
        if (!ways.TryGetValue(thing, out var way)) ways[thing] = way = new Way(motion);
        way.GoOn(motion, frame);
        if (thing.Get<Particles>() is { } particles)
        {
            if (!particles.IsPlaying) sparking.Remove(particles);
            else if (sparking.Add(particles)) sparks.Add(thing.Path);
        }
        foreach (var child in thing.Children) LookClosely(child);
    }

    IEnumerable<string> Moves()
    {
        foreach (var same in ways.Where(way => way.Value.FramesMoved > 0).GroupBy(way => way.Key.Path, way => way.Value).OrderBy(same => same.Key, StringComparer.Ordinal))
        {
            var farthest = from beyond in same.SelectMany(way => way.Beyond(hasGone: way.SeenIn < frame))
                           where beyond.By != 0
                           group beyond.By by (beyond.Unit, beyond.By > 0) into lengths
                           select $" {lengths.MaxBy(Math.Abs):+0;-0} {lengths.Key.Unit}";
            yield return FormattableString.Invariant($"  moves {same.Key}{Times(same.Count())} {same.Sum(way => way.FramesMoved) / 60f:0.0} s{string.Concat(farthest)}");
        }
        foreach (var (thing, way) in ways)
            if (way.SeenIn < frame) ways.Remove(thing);
            else way.Rest();
        foreach (var (name, times) in sparks.CountBy(name => name).OrderBy(same => same.Key, StringComparer.Ordinal)) yield return $"  sparks {name}{Times(times)}";
        sparks.Clear();
    }

    /// <summary>Where all that can be seen lies now and didn't before, and where it no longer does.</summary>
    IEnumerable<string> Lying()
    {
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
        playing = [.. stage!.Mixer.Playing.Where(sound => sound.Loop).Select(sound => Path.GetFileName(sound.Clip.Name) + LoudnessOf(sound))];
        return playing.Except(before).Order(StringComparer.Ordinal).Select(sound => $"  plays {sound}");
    }

    string LoudnessOf(Playback sound) => Tens(100 * sound.Volume * stage!.Mixer.LevelOf(sound.Group)) is not 100 and var loudness ? $" at {loudness}%" : "";

    static string Times(int count) => count > 1 ? $" x{count}" : "";
}
