/*
 * Checks that a page drawn as one picture, through FlightPicture, looks like the same page drawn
 * layer by layer. All tests but the one on memory build a scene, hand its page to
 * FlightPicture.GiveTo and run frames in which one Renderer draws on one Kept surface; Difference
 * then compares that surface with a fresh shot. Renderer and surface must last through all frames
 * of a test, since what is tested builds up from frame to frame.
 */
using SkiaSharp;
using Zeza.Engine;

namespace Zeza.Tests;

public class FlightPictureTests
{
    static readonly SKSizeI Size = new(640, 360);

    // Sheets are drawn where others lay before.
    public FlightPictureTests()
    {
        var window = new SKImageInfo(Size.Width, Size.Height);
        FlightMemory.Provide(window).Wait();
        // ToArray takes all four sheets before the first is given back; taken one by one, the same
        // memory might be painted four times.
        foreach (var old in Enumerable.Range(0, 4).Select(_ => FlightMemory.Bitmap(window)).ToArray())
        {
            old.Erase(SKColors.Red);
            old.Dispose();
        }
    }

    [Fact]
    public void Two_sheets_never_share_their_memory()
    {
        // All eight, 80 to 640 pixels wide, are held at once, since memory that was given back may
        // be handed out again.
        var sheets = Enumerable.Range(1, 8).Select(width => FlightMemory.Bitmap(new SKImageInfo(80 * width, 360))).ToArray();
        Assert.Distinct(sheets.Select(sheet => sheet.GetPixels()));
        foreach (var sheet in sheets) sheet.Dispose();
    }

    [Fact]
    public void What_grows_as_one_picture_looks_as_if_each_thing_had_grown_by_itself()
    {
        using var test = new TestStage(headless: false);
        using var surface = new Kept();
        SceneObject page = null!;
        var scene = test.Open(scene =>
        {
            new SceneObject(scene, "wall") { Size = new Vec(1280, 720) }.Add<Picture>().Colour = new Colour(0.2f, 0.3f, 0.4f);
            page = new SceneObject(scene, "page") { Size = new Vec(600, 500) };
            page.Add<Picture>().Colour = new Colour(0.9f, 0.8f, 0.6f);
            // The mask has something to cut: the white thing reaches from 180 to 380, but the page
            // ends at 300.
            page.Add<Mask>();
            Thing(scene, page, new Vec(280, 100), Colour.White);
            Thing(scene, page, new Vec(-100, -50), new Colour(0.2f, 0.6f, 0.3f, 0.5f)).Turn = 30;
            Thing(scene, page, new Vec(60, 40), new Colour(0.7f, 0.1f, 0.1f)).Alpha = 0.6f;
            new SceneObject(scene, "lamp") { Size = new Vec(90, 90), At = new Vec(150, 0) }.Add<Picture>().Colour = Colour.White;
        });
        FlightPicture.GiveTo(page);
        var renderer = new Renderer(test.Stage);
        for (int frame = 0; frame < 20; frame++)
        {
            // Grows from 0.3 to 1.06, so a sheet made for the first frames has too few pixels for
            // the last.
            page.Scale = Vec.One * (0.3f + 0.04f * frame);
            page.At = new Vec(200 - 10 * frame, 5 * frame);
            // The half-clear green thing turns blue in mid-flight, so the sheet has to take up a
            // change as well as a new size. Frames 8 to 18 are not compared, which leaves it time
            // to catch up.
            if (frame == 8) page.Children[1].Get<Picture>()!.Colour = new Colour(0.1f, 0.1f, 0.9f);
            test.Stage.Frame(() => renderer.Update(surface, Size));
            // While it is small it is drawn in half its size, and anew as it grows.
            if (frame is > 0 and < 8 or 19) Assert.InRange(Difference(test, surface), 0, 0.3);
        }
        // Twenty frames have to leave the mark at 2 or 3, so it may not rise with every frame.
        Assert.InRange(page.Get<FlightPicture>()!.Mark, 2, 3);
    }

    [Fact]
    public void Between_the_things_on_a_page_one_sees_what_lies_behind_it()
    {
        using var test = new TestStage(headless: false);
        using var surface = new Kept();
        SceneObject page = null!;
        test.Open(scene =>
        {
            new SceneObject(scene, "wall") { Size = new Vec(1280, 720) }.Add<Picture>().Colour = new Colour(0.2f, 0.3f, 0.4f);
            page = new SceneObject(scene, "page") { Size = new Vec(1280, 720) };
            // The page has no picture of its own. The things lie at (-400, -200), (0, 0) and (400,
            // 200), and the wall must show between them.
            foreach (float x in (float[])[-400, 0, 400]) Thing(scene, page, new Vec(x, x / 2), Colour.White);
        });
        FlightPicture.GiveTo(page);
        var renderer = new Renderer(test.Stage);
        for (int frame = 0; frame < 20; frame++)
        {
            page.Scale = Vec.One * (0.3f + 0.035f * frame);
            test.Stage.Frame(() => renderer.Update(surface, Size));
        }
        // Without this the comparison could pass with a page that was still drawn thing by thing.
        Assert.True(page.Get<FlightPicture>()!.IsReady);
        Assert.InRange(Difference(test, surface), 0, 0.5);
    }

    [Fact]
    public void What_has_changed_while_a_page_stood_still_is_seen_when_it_moves_on()
    {
        using var test = new TestStage(headless: false);
        using var surface = new Kept();
        SceneObject page = null!;
        var scene = test.Open(scene =>
        {
            page = new SceneObject(scene, "page") { Size = new Vec(1280, 720) };
            page.Add<Picture>().Colour = new Colour(0.2f, 0.3f, 0.4f);
            foreach (float x in (float[])[-400, 0, 400]) Thing(scene, page, new Vec(x, 150), Colour.White);
            Thing(scene, page, new Vec(60, 100), new Colour(0.7f, 0.1f, 0.1f, 0.5f));
        });
        FlightPicture.GiveTo(page);
        var renderer = new Renderer(test.Stage);
        // Moves, then rests for two frames at 1.04, so that the changes below meet a page that
        // stands still.
        Show(1, 1.02f, 1.04f, 1.04f, 1.04f);
        page.Children[0].At += new Vec(0, -300);
        page.Children[1].Turn = 90;
        page.Children[2].Hide();
        Thing(scene, page, new Vec(400, -150), new Colour(0.9f, 0.8f, 0.1f));
        // The first frame still rests, the second moves. An old sheet would be caught: a white
        // thing missing from the page differs by about 535 in each of some 6000 pixels, or 3.5 for
        // the average byte.
        Show(1.04f, 1.03f);
        Assert.InRange(Difference(test, surface), 0, 0.3);
        Assert.True(page.Get<FlightPicture>()!.IsReady);

        void Show(params float[] scales)
        {
            foreach (float scale in scales)
            {
                page.Scale = Vec.One * scale;
                test.Stage.Frame(() => renderer.Update(surface, Size));
            }
        }
    }

    [Fact]
    public void What_stands_still_is_ready_to_move()
    {
        using var test = new TestStage(headless: false);
        using var surface = new Kept();
        SceneObject page = null!;
        test.Open(scene =>
        {
            page = new SceneObject(scene, "page") { Size = new Vec(1280, 720) };
            page.Add<Picture>().Colour = new Colour(0.2f, 0.3f, 0.4f);
            foreach (float x in (float[])[-400, 0, 400]) Thing(scene, page, new Vec(x, 150), Colour.White);
        });
        FlightPicture.GiveTo(page);
        var renderer = new Renderer(test.Stage);
        // The page does not move at all here; ninety quiet frames must be enough to get its sheet
        // made.
        for (int frame = 0; frame < 90; frame++) test.Stage.Frame(() => renderer.Update(surface, Size));
        Assert.False(page.Get<FlightPicture>()!.IsBare || page.Get<FlightPicture>()!.IsUnderWay);
        Assert.InRange(Difference(test, surface), 0, 0.01);
    }

    [Fact]
    public void A_page_that_has_come_to_rest_stays_one_picture_while_all_around_it_changes_and_is_sharp_again_then()
    {
        using var test = new TestStage(headless: false);
        using var surface = new Kept();
        SceneObject page = null!, shade = null!;
        test.Open(scene =>
        {
            page = new SceneObject(scene, "page") { Size = new Vec(1280, 720) };
            page.Add<Picture>().Colour = new Colour(0.2f, 0.3f, 0.4f);
            foreach (float x in (float[])[-400, 0, 400]) Thing(scene, page, new Vec(x, 150), Colour.White);
            shade = new SceneObject(scene, "shade") { Size = new Vec(1280, 720), Alpha = 0 };
            shade.Add<Picture>().Colour = new Colour(0, 0, 0, 0.5f);
        });
        FlightPicture.GiveTo(page);
        var sheet = page.Get<FlightPicture>()!;
        var renderer = new Renderer(test.Stage);
        Show(1);
        for (int frame = 1; frame < 20; frame++)
        {
            shade.Alpha = frame / 20f;
            // The page stops at 1.08 in frame 8, but the shade goes on changing up to frame 19,
            // and the sheet has to fly all that time.
            page.Scale = Vec.One * (1 + 0.01f * Math.Min(frame, 8));
            Show(1);
            Assert.True(sheet.Flies);
            Assert.InRange(Difference(test, surface), 0, 0.3);
        }
        // The shade now rests and a thing on the page moves. Within four frames the flight must be
        // over and the page sharp, at most 0.01 from the shot instead of 0.3.
        page.Children[0].At += new Vec(0, -300);
        Show(4);
        Assert.False(sheet.Flies);
        Assert.InRange(Difference(test, surface), 0, 0.01);
        int mark = sheet.Mark;
        Show(30);
        Assert.Equal((false, mark), (sheet.Flies, sheet.Mark));

        void Show(int frames)
        {
            for (; frames > 0; frames--) test.Stage.Frame(() => renderer.Update(surface, Size));
        }
    }

    static SceneObject Thing(Scene scene, SceneObject parent, Vec at, Colour colour)
    {
        var thing = new SceneObject(scene, "thing", parent) { At = at, Size = new Vec(200, 120) };
        thing.Add<Picture>().Colour = colour;
        return thing;
    }

    /// <summary>From a picture that is drawn layer by layer, in shades of 255 for the average pixel.</summary>
    static double Difference(TestStage test, Kept surface)
    {
        using var seen = surface.Read();
        using var shot = test.Stage.Screen.Shoot(Size.Width, Size.Height);
        using SKPixmap one = seen.PeekPixels(), other = shot.PeekPixels();
        var (a, b) = (one.GetPixelSpan().ToArray(), other.GetPixelSpan().ToArray());
        // All four channels count, 921600 bytes in all, so a limit of 0.01 allows a sum of 9216,
        // such as 72 bytes that are off by 128.
        return a.Zip(b, (x, y) => Math.Abs(x - y)).Average();
    }
}
