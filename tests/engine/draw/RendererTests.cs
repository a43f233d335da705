/*
 * Checks the finished picture of small scenes: what lies in front, what a view shows, how the
 * canvas fits a window, and how glow, masks, fills and fading turn out. Square builds the scenes
 * from coloured squares, Headless shoots them, and At reads one place of a shot back as the name
 * of a colour. Places count from the middle with y upwards, in units of the canvas, so what to
 * expect follows from where the squares lie and how large they are.
 */
using SkiaSharp;
using Zeza.Engine;

namespace Zeza.Tests;

public class RendererTests
{
    static readonly Colour Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1);

    static SceneObject Square(Scene scene, string name, Colour colour, SceneObject? parent = null, float x = 0, float y = 0, float size = 100)
    {
        var thing = new SceneObject(scene, name, parent) { At = new Vec(x, y), Size = new Vec(size, size) };
        thing.Add<Picture>().Colour = colour;
        return thing;
    }

    /// <summary>The colour at a place of the canvas.</summary>
    static string At(SKImage shot, float x, float y, float fit = 1)
    {
        using var pixels = shot.PeekPixels();
        // fit is the number of pixels to one unit: (590, 310) at 0.5 in a shot of 1000 x 360 is
        // pixel (795, 25).
        var found = pixels.GetPixelColor((int)(shot.Width / 2f + x * fit), (int)(shot.Height / 2f - y * fit));
        // A channel counts as lit above 127, so a colour at a fifth of its strength, 51, reads as
        // black.
        return (found.Red > 127, found.Green > 127, found.Blue > 127) switch
        {
            (true, false, false) => "red", (false, true, false) => "green", (false, false, true) => "blue",
            (false, false, false) => "black", (true, true, true) => "white", _ => found.ToString(),
        };
    }

    [Fact]
    public void What_is_in_front_follows_the_tree_then_the_order()
    {
        using var test = new TestStage();
        var scene = test.Open(s =>
        {
            // Red covers -50 to 50, green 0 to 100 and blue 50 to 150, so red and green meet at
            // 25, green and blue at 75.
            Square(s, "red", Red, Square(s, "root", Red, size: 10));
            Square(s, "green", Green, x: 50);
            Square(s, "blue", Blue, x: 100);
        });
        var headless = new Headless(test.Stage);
        string Order() { using var shot = headless.Shoot(); return $"{At(shot, 25, 0)} {At(shot, 75, 0)}"; }

        Assert.Equal("green blue", Order());
        scene.Roots[1].ToFront();
        Assert.Equal("green green", Order());
        // A parent lifts what is below it, too.
        scene.Roots[0].Order = 1;
        Assert.Equal("red green", Order());
        scene.Roots[0].Hide();
        Assert.Equal("green green", Order());
    }

    [Fact]
    public void A_scenes_own_view_takes_over_from_the_plain_one_for_as_long_as_it_is_there()
    {
        using var test = new TestStage();
        var plain = test.Stage.Sight.Main;
        View own = null!;
        test.Open(s => own = new SceneObject(s, "camera").Add<View>());
        Assert.Same(own, test.Stage.Sight.Main);
        own.Object.Hide();
        Assert.Same(plain, test.Stage.Sight.Main);
    }

    [Fact]
    public void A_view_moves_what_it_shows_and_lies_over_the_rest_but_under_canvases()
    {
        using var test = new TestStage();
        View view = null!;
        var scene = test.Open(s =>
        {
            var puzzle = Square(s, "puzzle", Red);
            Square(s, "level", Green, size: 300);
            var camera = new SceneObject(s, "camera") { Shown = false };
            view = camera.Add<View>();
            // Red lies under the larger green square by the order of the tree, so it can come out
            // on top only through this view.
            view.Shows = [puzzle];
            var widgets = new SceneObject(s, "widgets");
            widgets.Add<Canvas>();
            Square(s, "button", Blue, widgets, x: -200, size: 50);
        });
        var headless = new Headless(test.Stage);
        string See(float x) { using var shot = headless.Shoot(); return At(shot, x, 0); }

        Assert.Equal("green", See(0));
        view.Object.Show();
        Assert.Equal("red", See(0));
        Assert.Equal("blue", See(-200));

        // Two world units to the right, twice as near.
        view.Object.WorldAt = new Vec(2, 0);
        view.Size /= 2;
        // A world unit is 64 canvas units, and 128 now, so the puzzle goes to -256 and covers -356
        // to -156. The level stays at 0, and at -200 the button still lies over the puzzle.
        Assert.Equal(["green", "red", "red", "blue"], new[] { See(0), See(-256), See(-170), See(-200) });
        Assert.Equal(new Vec(2, 0), view.ToWorld(Vec.Zero));
        Assert.Equal(new Vec(-256, 0), view.ToScreen(Vec.Zero));
        Assert.Equal(new Vec(3, 1), view.ToWorld(view.ToScreen(new Vec(3, 1))));
    }

    [Fact]
    public void The_picture_keeps_its_proportions_at_any_size()
    {
        using var test = new TestStage();
        test.Open(s => Square(s, "corner", Red, x: 590, y: 310));
        var headless = new Headless(test.Stage);

        // The smaller of 1000 / 1280 and 360 / 720 counts, 0.5, which leaves bars of 180 pixels at
        // the sides; 650 falls into one.
        using var wide = headless.Shoot(1000, 360);
        Assert.Equal("red", At(wide, 590, 310, 0.5f));
        Assert.Equal("black", At(wide, 650, 310, 0.5f));
        test.Stage.Screen.Portrait = true;
        using var upright = headless.Shoot(360, 640);
        Assert.Equal("black", At(upright, 350, 310, 0.5f));
        // The canvas is still upright, 720 x 1280, so the fit is 360 / 1280. The square lies
        // beyond its edge at 360 and has to be seen in the wide window all the same.
        using var beside = headless.Shoot(1000, 360);
        Assert.Equal("red", At(beside, 590, 310, 360 / 1280f));
    }

    [Fact]
    public void A_drawing_that_is_shown_enlarged_is_sharp_in_its_first_picture()
    {
        using var test = new TestStage();
        string file = Path.Combine(test.DataFolder, "flag.svg");
        File.WriteAllText(file, """
            <svg xmlns="http://www.w3.org/2000/svg"><symbol id="flag" viewBox="0 0 20 20">
            <rect width="10" height="20" fill="#ff0000" ink="0" rim="0"/><rect x="10" width="10" height="20" fill="#0000ff" ink="0" rim="0"/>
            </symbol></svg>
            """);
        test.Open(s => Square(s, "flag", Colour.White, size: 400).Get<Picture>()!.Image = test.Stage.Images.Load($"{file}#flag"));
        using var shot = new Headless(test.Stage).Shoot();
        using var pixels = shot.PeekPixels();
        // The edge between red and blue is 8 pixels away, 0.4 of a unit of the drawing. One pixel
        // to a unit, smoothly enlarged twenty times, would already bring 25 or more of blue here.
        Assert.InRange(pixels.GetPixelColor(shot.Width / 2 - 8, shot.Height / 2).Blue, 0, 20);
    }

    [Fact]
    public void A_glow_lies_around_its_picture_on_all_sides_in_its_own_colour_and_fades()
    {
        using var test = new TestStage();
        string file = Path.Combine(test.DataFolder, "tile.svg");
        File.WriteAllText(file, """
            <svg xmlns="http://www.w3.org/2000/svg"><symbol id="tile" viewBox="0 0 100 100">
            <rect x="10" y="10" width="80" height="80" fill="#0000ff" ink="0" rim="0"/></symbol></svg>
            """);
        var tile = test.Open(s => Square(s, "tile", Colour.White)).Roots[0].Get<Picture>()!;
        (tile.Image, tile.Glow) = (test.Stage.Images.Load($"{file}#tile"), Red);
        using var shot = new Headless(test.Stage).Shoot();
        using var pixels = shot.PeekPixels();
        foreach (var way in new[] { Vec.Up, Vec.Down, Vec.Left, Vec.Right })
        {
            // The tile's edge is 40 from the middle, so the pixels from 36 to 56 begin in the blue
            // and end past the glow.
            SKColor[] seen = [.. Enumerable.Range(36, 21).Select(away => pixels.GetPixelColor((int)(shot.Width / 2f + way.X * away), (int)(shot.Height / 2f - way.Y * away)))];
            int brightest = Array.FindIndex(seen, pixel => pixel.Red == seen.Max(other => other.Red));
            Assert.Equal((0, 255, 0), (seen[0].Red, seen[0].Blue, seen[^1].Red));
            // Added up, the glow is worth about three to four full red pixels on each side.
            Assert.InRange(seen.Sum(pixel => pixel.Red), 750, 1100);
            // Sorting keeps equal values in place, so this holds only if red never rises again
            // after its peak.
            Assert.Equal(seen[brightest..].OrderByDescending(pixel => pixel.Red), seen[brightest..]);
            Assert.All(seen[(brightest + 1)..], pixel => Assert.Equal((0, 0), (pixel.Green, pixel.Blue)));
        }
    }

    [Fact]
    public void Masks_fills_and_fading_cut_what_is_drawn()
    {
        using var test = new TestStage();
        using var white = SKSurface.Create(new SKImageInfo(10, 10));
        white.Canvas.Clear(SKColors.White);
        test.Open(s =>
        {
            var mask = new SceneObject(s, "list") { Size = new Vec(100, 100) };
            mask.Add<Mask>();
            Square(s, "row", Green, mask, x: 50);
            var bar = Square(s, "bar", Red, y: 200);
            (bar.Get<Picture>()!.Fill, bar.Get<Picture>()!.FillFrom) = (0.25f, FillFrom.Right);
            Square(s, "faded", Blue, new SceneObject(s, "group") { Alpha = 0.2f }, y: -200);
            Square(s, "faint", Colour.White.WithAlpha(0.2f), x: 200, y: -200).Get<Picture>()!.Image = new Image("white", new LayerPicture(white.Snapshot(), SKRect.Create(10, 10)));
            // A quarter clockwise from the top fills the upper right, seen at (220, 20);
            // counterclockwise it fills the upper left, seen at (380, 20).
            foreach (var (way, x) in new[] { (FillFrom.Clockwise, 200), (FillFrom.CounterClockwise, 400) })
            {
                var clock = Square(s, "clock", Green, x: x).Get<Picture>()!;
                (clock.Fill, clock.FillFrom) = (0.25f, way);
            }
        });
        using var shot = new Headless(test.Stage).Shoot();
        Assert.Equal(["green", "black"], new[] { At(shot, 40, 0), At(shot, 60, 0) });
        // A quarter from the right leaves 25 to 50 of a bar that reaches from -50 to 50.
        Assert.Equal(["red", "black"], new[] { At(shot, 30, 200), At(shot, 20, 200) });
        // Both come to about 51 of 255, one through the alpha of its parent, the other through the
        // colour laid on an image.
        Assert.Equal(["black", "black"], new[] { At(shot, 0, -200), At(shot, 200, -200) });
        Assert.Equal(["black", "green", "green", "black"], new[] { At(shot, 180, 20), At(shot, 220, 20), At(shot, 380, 20), At(shot, 420, 20) });
    }
}
