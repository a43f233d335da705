using Zeza.Engine;
using Look = Zeza.Tools.Look;
using Motion = Zeza.Tools.Motion;

namespace Zeza.Tests;

// A line with "lies" tells of a thing that has come to rest otherwise than it was last seen, or than it lies in its scene's file.
sealed partial class Diary
{
    const int FramesAGlance = 12;

    readonly Dictionary<string, Pose> poses = [];
    readonly SortedDictionary<string, SceneObject> shown = new(StringComparer.Ordinal);
    Dictionary<SceneObject, Motion> lately = [], between = [], latest = [], next = []; // each half a glance after the one before
    int frames;

    /// <summary>Place, turn, size, opacity and colour, roughly.</summary>
    readonly record struct Pose(Look Look, int Width, int Height)
    {
        // What else belongs to a look is told with "now".
        public static Pose Of(SceneObject thing) =>
            new(Look.Of(thing) with { Seen = true, Text = "", Image = "", Glow = null, Rests = false, Ink = Colour.White }, Tens(thing.Size.X), Tens(thing.Size.Y));

        /// <summary>What nothing need be said about, for what no file tells of.</summary>
        public Pose Plain => this with { Look = Look.Plain with { Seen = true, X = Look.X, Y = Look.Y } };

        public string Since(Pose last) => string.Join(' ', Parts.Except(last.Parts));

        string[] Parts => [.. Look.Parts, $"{Width}x{Height}"];
    }

    void KnowScenes()
    {
        var source = stage!.Scenes.Source;
        stage.Scenes.Source = name =>
        {
            var file = source(name);
            return new CodeScene(name, scene =>
            {
                file.Build(scene);
                Know(scene);
            });
        };
    }

    void Know(Scene scene)
    {
        foreach (var root in scene.Roots) Know(root, "");
    }

    void Know(SceneObject thing, string within)
    {
        poses.TryAdd(within + thing.Name, Pose.Of(thing));
        foreach (var child in thing.Children) Know(child, $"{within}{thing.Name}/");
    }

    void Glance()
    {
        int since = frames++ % FramesAGlance;
        if (since == FramesAGlance / 2) Glance(next);
        if (since != 0) return;
        (lately, between, latest, next) = (latest, next, lately, between);
        Glance(latest);
    }

    void Glance(Dictionary<SceneObject, Motion> seen)
    {
        seen.Clear();
        foreach (var root in stage!.Scenes.Open.SelectMany(scene => scene.Roots)) Glance(root, seen);
    }

    static void Glance(SceneObject thing, Dictionary<SceneObject, Motion> seen)
    {
        if (!thing.Shown) return;
        seen[thing] = Motion.Of(thing);
        foreach (var child in thing.Children) Glance(child, seen);
    }

    /// <summary>What moves is told when it rests, and what always does never.</summary>
    IEnumerable<string> Poses()
    {
        foreach (var (name, thing) in shown)
        {
            // What beats looks twice the same on its way up and down.
            if (!lately.TryGetValue(thing, out var motion) || motion != Motion.Of(thing) || between.GetValueOrDefault(thing) != motion) continue;
            var pose = Pose.Of(thing);
            var last = poses.GetValueOrDefault(name, pose.Plain);
            poses[name] = pose;
            if (last != pose) yield return $"  lies  {name} {pose.Since(last)}";
        }
    }
}
