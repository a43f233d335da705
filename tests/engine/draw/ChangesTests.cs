using SkiaSharp;
using Zeza.Engine;

namespace Zeza.Tests;

public class ChangesTests
{
    /// <summary>Keeps its picture, as a window does.</summary>
    sealed class Kept : Surface
    {
        readonly SKSurface surface = SKSurface.Create(new SKImageInfo(640, 360));
        bool drawn;

        public override SKCanvas Begin(SKSizeI pixels, bool keep, out bool kept)
        {
            (kept, drawn) = (drawn, true);
            return surface.Canvas;
        }

        public override SKImage Read() => surface.Snapshot();
        public override void Show() { }
        public override void Dispose() => surface.Dispose();
    }

    [Fact]
    public void A_mended_picture_equals_one_drawn_anew_whatever_has_changed()
    {
        using var test = new TestStage();
        var chance = new Random(7);
        float Some(float most) => (chance.NextSingle() - 0.5f) * 2 * most;
        Colour Any() => new(chance.NextSingle(), chance.NextSingle(), chance.NextSingle(), 0.5f + chance.NextSingle() / 2);
        var scene = test.Open(s =>
        {
            var parents = new List<SceneObject?> { null };
            for (int i = 0; i < 40; i++)
            {
                var thing = new SceneObject(s, $"{i}", parents[chance.Next(parents.Count)]) { At = new Vec(Some(300), Some(200)), Size = new Vec(100, 60), Turn = Some(180) };
                if (i % 4 == 0) parents.Add(thing);
                if (i % 8 == 0) thing.Add<Mask>();
                if (i % 5 == 0) thing.Add<Line>().Points = [new Vec(Some(8), Some(5)), new Vec(Some(8), Some(5))];
                thing.Add<Picture>().Colour = Any();
            }
        });
        Action<SceneObject>[] doings =
        [
            o => o.At += new Vec(Some(50), Some(50)), o => o.Turn += 10, o => o.Alpha = chance.NextSingle(), o => o.Shown = !o.Shown,
            o => o.Order = chance.Next(3), o => o.ToFront(), o => o.ToBack(), o => o.Size = new Vec(80 + Some(60), 50), o => o.Get<Picture>()!.Colour = Any(),
            o => o.Get<Picture>()!.On ^= true, o => o.Get<Picture>()!.Fill = chance.NextSingle(), o => o.SetParent(null), o => test.Stage.Sight.Main.Size += 0.1f,
            o => { if (o.Get<Line>() is { } line) line.Points[0] += Vec.Right; }, o => test.Stage.Screen.Portrait ^= true,
        ];

        using var surface = new Kept();
        var renderer = new Renderer(test.Stage);
        var whole = new Headless(test.Stage);
        for (int step = 0; step < 300; step++)
        {
            var things = scene.Objects().ToList();
            int doing = chance.Next(doings.Length);
            doings[doing](things[chance.Next(things.Count)]);
            test.Stage.Frame();
            renderer.Update(surface, new SKSizeI(640, 360));
            Assert.True(Differing(surface, whole) < 100, $"step {step}, change {doing}");
        }
        Assert.False(renderer.Update(surface, new SKSizeI(640, 360)));
    }

    static int Differing(Surface mended, Headless whole)
    {
        using var a = mended.Read();
        using var b = whole.Shoot(640, 360);
        using var pixelsA = a.PeekPixels();
        using var pixelsB = b.PeekPixels();
        var first = pixelsA.GetPixelSpan<byte>();
        var second = pixelsB.GetPixelSpan<byte>();
        int differing = 0;
        // The edge of a line may turn out a little smoother where only a part of it is drawn.
        for (int i = 0; i < first.Length; i++)
            if (Math.Abs(first[i] - second[i]) > 40) differing++;
        return differing;
    }
}
