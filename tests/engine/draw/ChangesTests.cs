using SkiaSharp;
using Zeza.Engine;

namespace Zeza.Tests;

public class ChangesTests
{
    [Theory]
    [InlineData(7)]
    [InlineData(37)]
    public void A_mended_picture_equals_one_drawn_anew_whatever_has_changed(int seed)
    {
        using var test = new TestStage();
        var chance = new Random(seed);
        float Some(float most) => (chance.NextSingle() - 0.5f) * 2 * most;
        Colour Any() => new(chance.NextSingle(), chance.NextSingle(), chance.NextSingle(), 0.5f + chance.NextSingle() / 2);
        Image[] images = [Disc(40, SKColors.Orange), Disc(90, SKColors.Teal), Paper(SKColors.Tan)];
        var scene = test.Open(s =>
        {
            var parents = new List<SceneObject?> { null };
            for (int i = 0; i < 40; i++)
            {
                var thing = new SceneObject(s, $"{i}", parents[chance.Next(parents.Count)]) { At = new Vec(Some(300), Some(200)), Size = new Vec(100, 60), Turn = Some(180) };
                if (i % 4 == 0) parents.Add(thing);
                if (i % 8 == 0) (thing.Add<Mask>().Corner, thing.Size) = (i, new Vec(500, 300));
                if (i % 5 == 0) thing.Add<Line>().Points = [new Vec(Some(8), Some(5)), new Vec(Some(8), Some(5))];
                thing.Add<Picture>().Colour = Any();
                if (i % 3 == 0) (thing.Get<Picture>()!.Image, thing.Get<Picture>()!.Glow) = (images[i % 2], Any());
                if (i % 7 == 0) (thing.Add<Label>().Text, thing.Get<Label>()!.Shrink) = ("A text that takes several lines, more than its place has room for", 1);
            }
            // Pages that hide what lies below them.
            for (int i = 0; i < 4; i++)
            {
                var frame = new SceneObject(s, $"frame {i}") { At = new Vec(Some(200), Some(100)), Size = new Vec(900, 500), Order = i % 2 };
                frame.Add<Mask>();
                frame.Add<Picture>().Colour = Any();
                new SceneObject(s, $"page {i}", frame) { Size = new Vec(1000, 600) }.Add<Picture>().Image = images[2];
            }
        });
        T One<T>(Func<T, bool>? fits = null) where T : Component
        {
            var all = scene.Objects().Select(thing => thing.Get<T>()).OfType<T>().Where(fits ?? (_ => true)).ToList();
            return all[chance.Next(all.Count)];
        }
        Action<SceneObject>[] doings =
        [
            o => o.At += new Vec(Some(50), Some(50)), o => o.Turn += 10, o => o.Alpha = chance.NextSingle(), o => o.Shown = !o.Shown,
            o => o.Order = chance.Next(3), o => o.ToFront(), o => o.ToBack(), o => o.Size = new Vec(80 + Some(60), 50), o => o.Get<Picture>()!.Colour = Any(),
            o => o.Get<Picture>()!.On ^= true, o => o.Get<Picture>()!.Fill = chance.NextSingle(), o => o.SetParent(null), o => test.Stage.Sight.Main.Size += 0.1f,
            o => { if (o.Get<Line>() is { } line) line.Points[0] += Vec.Right; }, o => test.Stage.Screen.Portrait ^= true,
            o => o.Scale *= 1.1f, o => o.Pivot = new Vec(chance.NextSingle(), 0.5f), o => o.Get<Picture>()!.Image = images[chance.Next(2)],
            _ => One<Picture>(picture => picture.Image is not null).Glow = chance.Next(4) == 0 ? null : Any(),
            _ => One<Label>().Text = "A text that takes several lines, more than its place has room for"[chance.Next(50)..],
            _ => One<Label>().Colour = Any(), _ => One<Label>().FontSize = 10 + chance.Next(30), _ => One<Mask>().Corner = chance.Next(150),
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

        static Image Disc(int size, SKColor colour)
        {
            using var sheet = SKSurface.Create(new SKImageInfo(size, size));
            sheet.Canvas.DrawCircle(size / 2f, size / 2f, size / 2f, new SKPaint { Color = colour, IsAntialias = true });
            return new Image("disc", new LayerPicture(sheet.Snapshot(), SKRect.Create(size, size)));
        }
    }

    static Image Paper(SKColor colour)
    {
        using var paper = SKSurface.Create(new SKImageInfo(400, 400));
        paper.Canvas.Clear(colour);
        return new Image("paper", new LayerPicture(paper.Snapshot(), SKRect.Create(400, 400)));
    }

    [Theory]
    [InlineData(false, 30)]
    [InlineData(true, 30)]
    [InlineData(true, 200)]
    public void Of_snow_only_the_flakes_are_drawn_again_and_none_leaves_a_trace(bool pictured, float rate)
    {
        using var test = new TestStage();
        using var sheet = SKSurface.Create(new SKImageInfo(20, 60));
        sheet.Canvas.Clear(SKColors.White);
        test.Open(s =>
        {
            new SceneObject(s, "sky") { Size = new Vec(2000, 2000) }.Add<Picture>().Colour = new Colour(0.1f, 0.2f, 0.5f);
            var snow = new SceneObject(s, "snow") { Size = new Vec(1200, 500), Turn = 20 }.Add<Particles>();
            (snow.Rate, snow.Life, snow.Width, snow.Speed, snow.Spin, snow.PlayOnShow) = (rate, 2, 60, 90, 200, true);
            if (pictured) snow.Image = new Image("flake", new LayerPicture(sheet.Snapshot(), SKRect.Create(20, 60)));
        });
        using var surface = new Kept();
        var renderer = new Renderer(test.Stage);
        for (int frame = 0; frame < 40; frame++)
        {
            test.Play(0.05f);
            renderer.Update(surface, new SKSizeI(640, 360));
            Assert.True(Differing(surface, new Headless(test.Stage)) < 100, $"frame {frame}");
        }
    }

    [Fact]
    public void Snow_behind_a_page_is_drawn_again_only_where_it_can_be_seen()
    {
        using var test = new TestStage();
        var scene = test.Open(s =>
        {
            new SceneObject(s, "sky") { Size = new Vec(2000, 2000) }.Add<Picture>().Colour = new Colour(0.1f, 0.2f, 0.5f);
            var snow = new SceneObject(s, "snow") { Size = new Vec(700, 300) }.Add<Particles>();
            (snow.Rate, snow.Life, snow.Width, snow.Speed, snow.PlayOnShow) = (30, 2, 30, 40, true);
            new SceneObject(s, "page") { Size = new Vec(1200, 700) }.Add<Picture>().Image = Paper(SKColors.Tan);
        });
        var page = scene.Roots[2];
        using var surface = new Kept();
        var renderer = new Renderer(test.Stage);
        foreach (var (where, isHidden) in new[] { (0, true), (600, false), (0, true), (3000, false), (-500, false) })
        {
            page.At = new Vec(where, 0);
            for (int frame = 0; frame < 15; frame++)
            {
                test.Play(0.05f);
                bool changed = renderer.Update(surface, new SKSizeI(640, 360));
                if (frame > 0) Assert.Equal(!isHidden, changed);
                Assert.True(Differing(surface, new Headless(test.Stage)) < 100, $"page at {where}, frame {frame}");
            }
        }
    }

    [Theory]
    [InlineData("sleeps", 0, 60, 3, false)]
    [InlineData("breathes", 0.2f, 60, 3, false)]
    [InlineData("drifts", 2, 60, 2, false)]
    [InlineData("flies", 4, 60, 1, false)]
    [InlineData("is a whole wall, and sways", 0.2f, 900, 1, true)]
    public void The_next_picture_may_come_later_while_little_moves_and_slowly(string what, float pace, float size, int patience, bool isStirred)
    {
        using var test = new TestStage();
        var thing = test.Open(s => new SceneObject(s, what) { Size = new Vec(size, size) }.Add<Picture>()).Roots[0];
        using var surface = new Kept();
        var renderer = new Renderer(test.Stage);
        for (int frame = 0; frame < 120; frame++)
        {
            thing.At += new Vec(frame / 30 % 2 == 0 ? pace : -pace, 0);
            // Fewer pictures mustn't make it look faster.
            test.Stage.Frame(() => { if (frame % 3 == 0) renderer.Update(surface, new SKSizeI(1280, 720)); });
        }
        Assert.Equal((patience, isStirred), (renderer.Patience, renderer.IsStirred));
    }

    [Theory]
    [InlineData(false, 30, 30)]
    [InlineData(true, 10, 15)]
    public void While_somebody_only_looks_on_slow_things_move_in_every_third_picture_brisk_ones_in_every_second_and_quick_ones_in_each(bool isAtRest, int slowly, int briskly)
    {
        using var test = new TestStage();
        var things = test.Open(s =>
        {
            foreach (int place in new[] { -450, -200, 100 }) new SceneObject(s, $"{place}") { At = new Vec(place, 0), Size = new Vec(100, 100) };
        }).Roots;
        var (slow, brisk, quick) = (things[0].Add<Counter>(), things[1].Add<Counter>(), things[2].Add<Counter>());
        using var surface = new Kept();
        var renderer = new Renderer(test.Stage);
        renderer.Update(surface, new SKSizeI(640, 360));
        renderer.IsAtRest = isAtRest;
        slow.Times = brisk.Times = quick.Times = 0;
        for (int frame = 0; frame < 30; frame++)
        {
            slow.Object.At += new Vec(0.3f, 0);
            brisk.Object.At += new Vec(3, 0);
            quick.Object.At += new Vec(8, 0);
            test.Stage.Frame();
            renderer.Update(surface, new SKSizeI(640, 360));
        }
        Assert.Equal((slowly, briskly, 30), (slow.Times, brisk.Times, quick.Times));
        renderer.IsAtRest = false;
        renderer.Update(surface, new SKSizeI(640, 360));
        Assert.True(Differing(surface, new Headless(test.Stage)) < 100);
    }

    [Fact]
    public void What_creeps_is_drawn_again_only_once_one_could_see_it_and_when_it_comes_to_rest()
    {
        using var test = new TestStage();
        var creeping = test.Open(s => new SceneObject(s, "snail") { Size = new Vec(100, 100) }).Roots[0].Add<Counter>();
        using var surface = new Kept();
        var renderer = new Renderer(test.Stage);
        renderer.Update(surface, new SKSizeI(1280, 720));
        creeping.Times = 0;
        for (int frame = 0; frame < 62; frame++)
        {
            creeping.Object.At += new Vec(0.03f, 0);
            test.Stage.Frame();
            renderer.Update(surface, new SKSizeI(1280, 720));
        }
        Assert.Equal(15, creeping.Times);
        renderer.Update(surface, new SKSizeI(1280, 720));
        renderer.Update(surface, new SKSizeI(1280, 720));
        Assert.Equal(16, creeping.Times);
    }

    [Fact]
    public void What_lies_still_under_a_moving_thing_is_kept_but_never_shown_out_of_date()
    {
        using var test = new TestStage();
        var scene = test.Open(s =>
        {
            foreach (var (name, size) in new[] { ("floor", 1400), ("rug", 500), ("shade", 1400), ("fan", 700) })
                new SceneObject(s, name) { Size = new Vec(size, size) }.Add<Picture>().Colour = new Colour(size / 1400f, 1, name.Length % 2, 0.6f);
        });
        var (floor, rug, fan) = (scene.Roots[0], scene.Roots[1], scene.Roots[3]);
        var counter = floor.Add<Counter>();
        using var surface = new Kept();
        var renderer = new Renderer(test.Stage);
        void Turn(int frames)
        {
            for (counter.Times = 0; frames > 0; frames--)
            {
                fan.Turn += 5;
                test.Stage.Frame();
                renderer.Update(surface, new SKSizeI(640, 360));
            }
        }

        Action[] doings = [() => rug.At += new Vec(200, 0), rug.Hide, rug.Show, rug.ToBack, () => floor.Alpha = 0.2f, () => rug.Get<Picture>()!.Colour = Colour.White];
        foreach (var doing in doings)
        {
            Turn(20);
            Turn(3);
            Assert.Equal(0, counter.Times);
            doing();
            Turn(1);
            Assert.True(Differing(surface, new Headless(test.Stage)) < 100, $"change {Array.IndexOf(doings, doing)}");
        }
    }

    [Fact]
    public void What_a_shade_falls_on_isnt_drawn_again()
    {
        using var test = new TestStage();
        var scene = test.Open(s =>
        {
            foreach (var (name, size) in new[] { ("floor", 1400), ("rug", 1350), ("fog", 1300), ("shade", 1400) })
                new SceneObject(s, name) { Size = new Vec(size, size) }.Add<Picture>().Colour = new Colour(size / 1400f, 1, name.Length % 2, 0.6f);
        });
        var (counter, shade) = (scene.Roots[0].Add<Counter>(), scene.Roots[3]);
        shade.Hide();
        using var surface = new Kept();
        var renderer = new Renderer(test.Stage);
        renderer.Update(surface, new SKSizeI(640, 360));
        counter.Times = 0;
        shade.Show();
        foreach (float alpha in new[] { 0.1f, 0.5f, 1 })
        {
            shade.Alpha = alpha;
            renderer.Update(surface, new SKSizeI(640, 360));
            Assert.True(Differing(surface, new Headless(test.Stage)) < 100, $"{alpha}");
        }
        Assert.Equal(3, counter.Times); // By those who drew all of it, to compare.
    }

    [Fact]
    public void What_a_page_has_lain_on_isnt_drawn_again_when_it_goes_unless_it_has_changed()
    {
        using var test = new TestStage();
        var scene = test.Open(s =>
        {
            foreach (var (name, size) in new[] { ("floor", 1400), ("rug", 1350), ("fog", 1300), ("shade", 1400), ("fan", 700) })
                new SceneObject(s, name) { Size = new Vec(size, size) }.Add<Picture>().Colour = new Colour(size / 1400f, 1, name.Length % 2, 0.6f);
        });
        var (counter, rug, shade, fan) = (scene.Roots[0].Add<Counter>(), scene.Roots[1], scene.Roots[3], scene.Roots[4]);
        using var surface = new Kept();
        var renderer = new Renderer(test.Stage);
        shade.Hide();
        fan.Hide();
        Show(1);
        foreach (bool changes in new[] { false, true })
        {
            shade.Show();
            fan.Show();
            for (int frame = 0; frame < 40; frame++, fan.Turn += 5) Show(1);
            if (changes) rug.At += new Vec(0, 50);
            counter.Times = 0;
            fan.Hide();
            foreach (float alpha in new[] { 0.7f, 0.3f }) Show(alpha);
            shade.Hide();
            Show(1);
            Assert.Equal(changes, counter.Times > 0);
            Assert.True(Differing(surface, new Headless(test.Stage)) < 100, $"{changes}");
        }

        void Show(float alpha)
        {
            shade.Alpha = alpha;
            test.Stage.Frame();
            renderer.Update(surface, new SKSizeI(640, 360));
        }
    }

    [Fact]
    public void A_room_that_has_rested_under_one_page_isnt_drawn_again_for_the_next_unless_it_has_changed()
    {
        using var test = new TestStage();
        SceneObject room = null!;
        var scene = test.Open(s =>
        {
            room = new SceneObject(s, "room");
            foreach (var (name, size) in new[] { ("floor", 1400), ("rug", 1350), ("fog", 1300) })
                new SceneObject(s, name, room) { Size = new Vec(size, size) }.Add<Picture>().Colour = new Colour(size / 1400f, 1, name.Length % 2, 0.6f);
            new SceneObject(s, "shade") { Size = new Vec(1400, 1400) }.Add<Picture>().Colour = new Colour(0, 0, 0, 0.4f);
            foreach (int place in new[] { -400, 400 })
                new SceneObject(s, "page") { At = new Vec(place, 0), Size = new Vec(700, 500), Shown = place < 0 }.Add<Picture>().Image = Paper(SKColors.Tan);
        });
        Sheet.GiveTo(room);
        var (counter, rug, one, other) = (room.Children[0].Add<Counter>(), room.Children[1], scene.Roots[2], scene.Roots[3]);
        using var surface = new Kept();
        var renderer = new Renderer(test.Stage);
        foreach (bool changes in new[] { false, true, false })
        {
            Show(100);
            if (changes) rug.At += new Vec(0, 50);
            counter.Times = 0;
            one.Hide();
            other.Show();
            Show(1);
            Assert.Equal(changes, counter.Times > 0);
            Assert.True(Differing(surface, new Headless(test.Stage)) < 100, $"{changes}");
            (one, other) = (other, one);
        }

        void Show(int frames)
        {
            for (; frames > 0; frames--) test.Stage.Frame(() => renderer.Update(surface, new SKSizeI(640, 360)));
        }
    }

    sealed class CountedLabel : Label
    {
        public int Times;

        protected internal override void Draw(Painter painter)
        {
            Times++;
            base.Draw(painter);
        }
    }

    [Fact]
    public void A_text_under_which_something_moves_isnt_written_again_until_it_changes()
    {
        BlendingTests.MakeReady();
        using var test = new TestStage();
        var scene = test.Open(s =>
        {
            new SceneObject(s, "wall") { Size = new Vec(1400, 800) }.Add<Picture>().Colour = new Colour(0.2f, 0.3f, 0.6f);
            new SceneObject(s, "flake") { Size = new Vec(30, 30) }.Add<Picture>();
            new SceneObject(s, "sign") { Size = new Vec(400, 100), Alpha = 0.8f }.Add<CountedLabel>().OutlineWidth = 3;
        });
        var (flake, label) = (scene.Roots[1], scene.Roots[2].Get<CountedLabel>()!);
        using var surface = new Kept(isPressed: true);
        var renderer = new Renderer(test.Stage);
        foreach (string text in new[] { "To the mountain", "Back" })
        {
            label.Text = text;
            Fall(60);
            label.Times = 0;
            Fall(60);
            Assert.Equal(0, label.Times);
            Assert.Equal(0, Differing(surface, new Headless(test.Stage)));
        }

        void Fall(int frames)
        {
            for (; frames > 0; frames--)
            {
                flake.At = new Vec(frames % 30 * 10 - 150, frames % 7 * 5 - 15);
                test.Stage.Frame();
                renderer.Update(surface, new SKSizeI(640, 360));
            }
        }
    }

    [Theory]
    [InlineData(1, false, false)]
    [InlineData(0.9f, false, true)]
    [InlineData(1, true, true)]
    public void Only_what_an_opaque_picture_hides_wholly_is_left_out(float alpha, bool holed, bool drawn)
    {
        using var test = new TestStage();
        using var sheet = SKSurface.Create(new SKImageInfo(400, 400));
        sheet.Canvas.Clear(SKColors.Red);
        if (holed) sheet.Canvas.DrawRect(199, 199, 2, 2, new SKPaint { BlendMode = SKBlendMode.Clear });
        Counter counter = null!;
        test.Open(s =>
        {
            counter = new SceneObject(s, "behind").Add<Counter>();
            new SceneObject(s, "page") { Size = new Vec(2000, 2000), Alpha = alpha }.Add<Picture>().Image =
                new Image("page", new LayerPicture(sheet.Snapshot(), SKRect.Create(400, 400)));
        });
        new Headless(test.Stage).Shoot(640, 360).Dispose();
        Assert.Equal(drawn, counter.Times > 0);
    }

    [Theory]
    [InlineData(300, 0, true)]
    [InlineData(900, 0, false)]
    [InlineData(0, 500, false)]
    [InlineData(300, 0, false, true)]
    public void What_nobody_can_see_isnt_even_looked_at(float x, float y, bool asked, bool masked = false)
    {
        using var test = new TestStage();
        Counter counter = null!;
        test.Open(s =>
        {
            var list = new SceneObject(s, "list") { Size = new Vec(200, 200) };
            if (masked) list.Add<Mask>();
            counter = new SceneObject(s, "row", list) { At = new Vec(x, y), Size = new Vec(100, 100) }.Add<Counter>();
        });
        counter.Asked = 0;
        new Headless(test.Stage).Shoot(640, 360).Dispose();
        Assert.Equal((asked, asked), (counter.Asked > 0, counter.Times > 0));
    }

    sealed class Counter : Drawn
    {
        public int Times, Asked;

        protected internal override SKRect? Bounds => Object.Size == Vec.Zero ? null : SKRect.Create(-50, -50, 100, 100);

        protected internal override int? Looks
        {
            get
            {
                Asked++;
                return 0;
            }
        }

        protected internal override void Draw(Painter painter) => Times++;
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
