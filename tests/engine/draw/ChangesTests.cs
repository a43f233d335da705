/*
 * Compares a picture that a Renderer mends step by step on a Kept surface with one that Headless
 * draws anew from the same stage. The tests build a scene, change it or let time pass, call
 * Update, and let Differing count the bytes that are far apart. As the surface keeps its content
 * between updates, a place that was wrongly left alone stays visible in later comparisons. Where
 * the question is what gets skipped, a Counter in the scene records whether it was asked and
 * drawn.
 */
using SkiaSharp;
using Zeza.Engine;

namespace Zeza.Tests;

public class ChangesTests
{
    /// <summary>
    /// Each seed gives one fixed scene and one fixed series of changes, run with and without
    /// blending, so a failure can be repeated.
    /// </summary>
    [Theory]
    [InlineData(7, false)]
    [InlineData(37, false)]
    [InlineData(7, true)]
    [InlineData(37, true)]
    public void A_mended_picture_equals_one_drawn_anew_whatever_has_changed(int seed, bool isBlended)
    {
        if (isBlended) BlendingTests.MakeReady();
        using var test = new TestStage();
        var chance = new Random(seed);
        // Gives a value from -most up to most: a draw of 0.75 with most = 300 gives 0.25 * 2 * 300
        // = 150.
        float Some(float most) => (chance.NextSingle() - 0.5f) * 2 * most;
        // Alpha lies between 0.5 and 1, so each colour leaves its trace in the picture.
        Colour Any() => new(chance.NextSingle(), chance.NextSingle(), chance.NextSingle(), 0.5f + chance.NextSingle() / 2);
        Image[] images = [Disc(40, SKColors.Orange), Disc(90, SKColors.Teal), Paper(SKColors.Tan)];
        var scene = test.Open(s =>
        {
            // The null stands for no parent. Every fourth thing joins the list, so later things
            // may hang several levels deep and inherit moves, turns and masks.
            var parents = new List<SceneObject?> { null };
            for (int i = 0; i < 40; i++)
            {
                var thing = new SceneObject(s, $"{i}", parents[chance.Next(parents.Count)]) { At = new Vec(Some(300), Some(200)), Size = new Vec(100, 60), Turn = Some(180) };
                if (i % 4 == 0) parents.Add(thing);
                if (i % 8 == 0) (thing.Add<Mask>().Corner, thing.Size) = (i, new Vec(500, 300));
                if (i % 5 == 0) thing.Add<Line>().Points = [new Vec(Some(8), Some(5)), new Vec(Some(8), Some(5))];
                // Each object in this scene gets a Picture, here or below; the changes that use
                // Get<Picture>()! rely on it.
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
                // The page is opaque paper and larger than its masked frame of 900 by 500, so it
                // can hide things wholly, until a change makes it faint, turns it or moves it
                // away.
                new SceneObject(s, $"page {i}", frame) { Size = new Vec(1000, 600) }.Add<Picture>().Image = images[2];
            }
        });
        // Picks one component at random from the scene as it is now. An empty choice would throw;
        // it does not occur, since no change removes a component or sets an image to null.
        T One<T>(Func<T, bool>? fits = null) where T : Component
        {
            var all = scene.Objects().Select(thing => thing.Get<T>()).OfType<T>().Where(fits ?? (_ => true)).ToList();
            return all[chance.Next(all.Count)];
        }
        // The failure message names a change by its index here, counted from 0: change 12 enlarges
        // the main sight, change 14 flips Portrait. Those that ignore their argument pick a
        // fitting component through One. The change to a line writes into Points without assigning
        // the property, so the renderer has to notice it without help from a setter. For an object
        // without a line, that step changes nothing.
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

        using var surface = new Kept(isBlended);
        var renderer = new Renderer(test.Stage);
        var whole = new Headless(test.Stage);
        for (int step = 0; step < 300; step++)
        {
            // The list is read anew in each step, because changes of parent and order rearrange
            // the scene.
            var things = scene.Objects().ToList();
            int doing = chance.Next(doings.Length);
            doings[doing](things[chance.Next(things.Count)]);
            test.Stage.Frame();
            // The same renderer and surface serve all 300 steps, so each mend builds on the result
            // of those before it.
            renderer.Update(surface, new SKSizeI(640, 360));
            // The limit of 100 bytes, out of 640 * 360 * 4 = 921600, leaves room for smoothed
            // edges but not for a forgotten area.
            Assert.True(Differing(surface, whole) < 100, $"step {step}, change {doing}");
        }
        // Nothing has changed since the last update, so Update has to report that it drew nothing
        // new.
        Assert.False(renderer.Update(surface, new SKSizeI(640, 360)));

        // The corners around the disc stay transparent, so unlike Paper it does not cover its
        // whole rectangle.
        static Image Disc(int size, SKColor colour)
        {
            using var sheet = SKSurface.Create(new SKImageInfo(size, size));
            sheet.Canvas.DrawCircle(size / 2f, size / 2f, size / 2f, new SKPaint { Color = colour, IsAntialias = true });
            return new Image("disc", new LayerPicture(sheet.Snapshot(), SKRect.Create(size, size)));
        }
    }

    /// <summary>
    /// Every pixel has the given opaque colour, so a picture with this image can hide what lies
    /// behind it.
    /// </summary>
    static Image Paper(SKColor colour)
    {
        using var paper = SKSurface.Create(new SKImageInfo(400, 400));
        paper.Canvas.Clear(colour);
        return new Image("paper", new LayerPicture(paper.Snapshot(), SKRect.Create(400, 400)));
    }

    /// <summary>
    /// The cases vary what makes mending hard: plain or pictured flakes, many at once, and flakes
    /// that move ten times as far between two frames.
    /// </summary>
    [Theory]
    [InlineData(false, 30, 90)]
    [InlineData(true, 30, 90)]
    [InlineData(true, 200, 90)]
    [InlineData(true, 30, 900)]
    public void Of_snow_only_the_flakes_are_drawn_again_and_none_leaves_a_trace(bool pictured, float rate, float speed)
    {
        using var test = new TestStage();
        using var sheet = SKSurface.Create(new SKImageInfo(20, 60));
        sheet.Canvas.Clear(SKColors.White);
        test.Open(s =>
        {
            new SceneObject(s, "sky") { Size = new Vec(2000, 2000) }.Add<Picture>().Image = Paper(SKColors.DarkSlateBlue);
            var snow = new SceneObject(s, "snow") { Size = new Vec(1200, 500), Turn = 20 }.Add<Particles>();
            (snow.Rate, snow.Life, snow.Width, snow.Speed, snow.Spin, snow.PlayOnShow) = (rate, 2, 60, speed, 200, true);
            if (pictured) snow.Image = new Image("flake", new LayerPicture(sheet.Snapshot(), SKRect.Create(20, 60)));
        });
        using var surface = new Kept();
        var renderer = new Renderer(test.Stage);
        for (int frame = 0; frame < 40; frame++)
        {
            test.Play(0.05f);
            renderer.Update(surface, new SKSizeI(640, 360));
            // Checked after each frame, so a flake's old place that was not restored shows up at
            // once.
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
        // The page was the third object opened without a parent, hence index 2.
        var page = scene.Roots[2];
        using var surface = new Kept();
        var renderer = new Renderer(test.Stage);
        // The snow reaches from -350 to 350, the page 600 to either side of its middle. At 0 it
        // covers all the snow; at 600 it begins at 0 and leaves the left half free; at 3000 it is
        // far away; at -500 it ends at 100.
        foreach (var (where, isHidden) in new[] { (0, true), (600, false), (0, true), (3000, false), (-500, false) })
        {
            page.At = new Vec(where, 0);
            for (int frame = 0; frame < 15; frame++)
            {
                test.Play(0.05f);
                bool changed = renderer.Update(surface, new SKSizeI(640, 360));
                // The first frame is left out, since moving the page changes the picture by
                // itself. After that only the snow moves, so Update has to report a change exactly
                // when some of it can be seen.
                if (frame > 0) Assert.Equal(!isHidden, changed);
                Assert.True(Differing(surface, new Headless(test.Stage)) < 100, $"page at {where}, frame {frame}");
            }
        }
    }

    /// <summary>
    /// The counter behind may be skipped only if the page covers it completely: an alpha of 0.9 or
    /// a hole of two by two pixels is enough to have it drawn.
    /// </summary>
    [Theory]
    [InlineData(1, false, false)]
    [InlineData(0.9f, false, true)]
    [InlineData(1, true, true)]
    public void Only_what_an_opaque_picture_hides_wholly_is_left_out(float alpha, bool holed, bool drawn)
    {
        using var test = new TestStage();
        using var sheet = SKSurface.Create(new SKImageInfo(400, 400));
        sheet.Canvas.Clear(SKColors.Red);
        // The hole lies in the middle of the sheet, in front of the counter, and grows to 10 by 10
        // units as 400 pixels are stretched over 2000 units.
        if (holed) sheet.Canvas.DrawRect(199, 199, 2, 2, new SKPaint { BlendMode = SKBlendMode.Clear });
        Counter counter = null!;
        test.Open(s =>
        {
            counter = new SceneObject(s, "behind").Add<Counter>();
            new SceneObject(s, "page") { Size = new Vec(2000, 2000), Alpha = alpha }.Add<Picture>().Image =
                new Image("page", new LayerPicture(sheet.Snapshot(), SKRect.Create(400, 400)));
        });
        using var surface = new Kept();
        new Renderer(test.Stage).Update(surface, new SKSizeI(640, 360));
        Assert.Equal(drawn, counter.Times > 0);
    }

    /// <summary>
    /// The opaque page is larger than the view, but the mask cuts its corners off with a radius of
    /// 300. Judged by its rectangle alone it would hide the wall, and the corners would lack their
    /// white.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Beside_a_round_corner_one_sees_what_lies_behind_it(bool isBlended)
    {
        if (isBlended) BlendingTests.MakeReady();
        using var test = new TestStage();
        test.Open(s =>
        {
            new SceneObject(s, "wall") { Size = new Vec(1280, 720) }.Add<Picture>().Colour = Colour.White;
            var frame = new SceneObject(s, "frame") { Size = new Vec(1280, 720) };
            frame.Add<Mask>().Corner = 300;
            new SceneObject(s, "page", frame) { Size = new Vec(2000, 2000) }.Add<Picture>().Image = Paper(SKColors.Teal);
        });
        using var surface = new Kept(isBlended);
        new Renderer(test.Stage).Update(surface, new SKSizeI(640, 360));
        Assert.True(Differing(surface, new Headless(test.Stage)) < 100);
    }

    [Fact]
    public void What_was_away_while_a_film_ended_is_seen_when_it_comes_back()
    {
        using var test = new TestStage();
        var lamp = test.Open(s => new SceneObject(s, "lamp") { Size = new Vec(200, 200) }.Add<Picture>()).Roots[0];
        using var surface = new Kept();
        new Renderer(test.Stage).Update(surface, new SKSizeI(640, 360));
        // This renderer gets a surface that already shows the lamp, drawn by another one. It must
        // not take the content for its own: with the lamp hidden, the old drawing has to vanish,
        // and then the lamp has to return.
        var afterwards = new Renderer(test.Stage);
        foreach (bool shown in (bool[])[false, true])
        {
            lamp.Shown = shown;
            afterwards.Update(surface, new SKSizeI(640, 360));
            Assert.Equal(0, Differing(surface, new Headless(test.Stage)));
        }
    }

    /// <summary>
    /// The view reaches 640 units sideways and 360 up and down. A row at 300 lies outside its list
    /// of 200 by 200 but is still seen, unless the list has a mask; rows at x = 900 or y = 500 lie
    /// outside the view.
    /// </summary>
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
        // Opening the scene may already have read Looks, so only what the shot itself asks is
        // counted.
        counter.Asked = 0;
        new Headless(test.Stage).Shoot(640, 360).Dispose();
        Assert.Equal((asked, asked), (counter.Asked > 0, counter.Times > 0));
    }

    /// <summary>
    /// Draws nothing and only counts. Bounds claims 100 by 100 units around the middle for any size
    /// but zero, and Looks gives the same value each time, so the counter itself never seems
    /// changed.
    /// </summary>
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

    /// <summary>
    /// Counts bytes, not pixels: one pixel with three channels far off counts three times. A
    /// difference of exactly 40 still passes. Both pictures have to be 640 by 360 with the same
    /// pixel layout, since the bytes are compared by position.
    /// </summary>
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
