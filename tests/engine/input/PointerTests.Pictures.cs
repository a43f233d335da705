/*
 * Checks that the pointer finds pictures by their visible shape and not by their rectangle. Both
 * tests write a small SVG into the stage's data folder, load it into Picture components and
 * compare hits with geometry. The first taps chosen points and reads the shared Diary, the second
 * asks Pointer.Under over a grid and compares the answers with the pixels of a rendered frame.
 */
using Zeza.Engine;

namespace Zeza.Tests;

public partial class PointerTests
{
    [Fact]
    public void A_drawn_layer_is_touched_where_it_can_be_seen_and_light_never()
    {
        using var test = new TestStage();
        string file = Path.Combine(test.DataFolder, "scene.svg");
        File.WriteAllText(file, """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1280 720">
            <g id="moon"><circle cx="640" cy="360" r="200" fill="#ffffff"/></g>
            <g id="light"><ellipse cx="640" cy="360" rx="400" ry="400" fill="glow #ffffff"/></g>
            </svg>
            """);
        test.Open(scene =>
        {
            var drawing = Drawing.Load(file);
            var images = test.Stage.Images.Of(drawing);
            foreach (var layer in drawing.Layers)
            {
                var thing = new SceneObject(scene, layer.Id);
                thing.Add<Picture>().Image = images[layer];
                thing.Get<Picture>()!.UseNativeSize();
                // The light gets no listener, so if it caught a tap, the diary would lack the
                // moon's click.
                if (layer.Id == "moon") thing.Add<Tapped>();
            }
        });
        Diary.Clear();
        // The moon's radius is 200. (180, 180) is 255 from the middle, outside the circle but
        // inside its square; (130, 130) is 184 away and hits. The light, with radius 400, covers
        // these points too.
        foreach (var at in new Vec[] { new(0, 0), new(180, 180), new(130, 130) })
        {
            test.Stage.Pointer.Press(at);
            test.Stage.Pointer.Release(at);
            test.Stage.Frame();
            // Marks the end of a tap, so that a miss shows as a dash with nothing before it.
            Diary.Add("-");
        }
        Assert.Equal(["moon clicked", "-", "-", "moon clicked", "-"], Diary);
    }

    [Fact]
    public void However_a_picture_lies_it_is_touched_where_it_is_drawn()
    {
        using var test = new TestStage();
        string file = Path.Combine(test.DataFolder, "signs.svg");
        File.WriteAllText(file, """
            <svg xmlns="http://www.w3.org/2000/svg"><symbol id="flag" viewBox="0 0 100 80">
            <path d="M0 0H100V30H20V80H0Z" fill="#ffffff" ink="0" rim="0"/><ellipse cx="130" cy="40" rx="25" ry="10" fill="shadow"/></symbol></svg>
            """);
        var flag = test.Open(scene => new SceneObject(scene, "flag").Add<Picture>().Image = test.Stage.Images.Load($"{file}#flag")).Roots[0];
        // The poses stretch the flag, move its pivot off the middle and turn it both ways, so the
        // hit test has to undo size, pivot and turn together.
        foreach (var (size, pivot, turn) in new[] { (new Vec(100, 80), new Vec(0.5f, 0.5f), 0), (new Vec(400, 200), new Vec(0, 1), 30), (new Vec(150, 500), new Vec(0.8f, 0.3f), -100) })
        {
            (flag.Size, flag.Pivot, flag.Turn) = (size, pivot, turn);
            test.Stage.Frame();
            using var shot = new Headless(test.Stage).Shoot();
            using var pixels = shot.PeekPixels();
            int seen = 0, wrong = 0;
            for (int x = -597; x < 600; x += 10) // Never just on an edge.
                for (int y = -347; y < 350; y += 10)
                {
                    // Canvas points count from the middle with y upwards, pixels from the top left
                    // with y downwards: (0, 0) is pixel (640, 360).
                    bool drawn = pixels.GetPixelColor(640 + x, 360 - y).Red > 127;
                    if (drawn) seen++;
                    // "is not null" binds tighter than "!=", so this compares two truths: drawn,
                    // and hit.
                    if (drawn != test.Stage.Pointer.Under(new Vec(x, y)) is not null) wrong++;
                }
            // A flag that isn't drawn would have no wrong points, hence the lower limit. At 100 by
            // 80 its white area is 4000, about 40 grid points, and 40 / 15 allows 2 wrong ones
            // along the edges.
            Assert.True(seen > 20 && wrong <= seen / 15, $"turned by {turn}: {wrong} of {seen} points");

            // 119 points from -590 to 590: asking for them together must give what asking one by
            // one gives.
            Vec[] across = [.. Enumerable.Range(-59, 119).Select(x => new Vec(10 * x, 3))];
            Assert.Equal(across.Select(at => test.Stage.Pointer.Under(at)), test.Stage.Pointer.Under(across));
        }
    }
}
