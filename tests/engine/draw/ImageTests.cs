/*
 * Checks when an image gets the pixels it is shown with: coarse ones may serve at first, sharp
 * ones must follow. Where that takes time, a test draws frame after frame until IsSharp turns
 * true, and fails after twenty seconds; the other tests ask without waiting. All of them load the
 * same door from art/kit/rooms.svg, so that drawing must be there.
 */
using SkiaSharp;
using Zeza.Engine;

namespace Zeza.Tests;

public class ImageTests
{
    static readonly SKSizeI Size = new(640, 360);

    [Fact]
    public void What_is_seen_later_is_ready_before_and_as_sharp_as_ever_soon_after()
    {
        using var test = new TestStage(headless: false);
        var image = test.Stage.Images.Load("art/kit/rooms.svg#door-oak");
        SceneObject door = null!;
        test.Open(scene =>
        {
            door = new SceneObject(scene, "door") { Size = image.Size, Shown = false }; // Larger, it would be made sharper still.
            door.Add<Picture>().Image = image;
        });
        Assert.True(SpinWait.SpinUntil(() => image.IsReady, TimeSpan.FromSeconds(20)));
        // Loading has made it ready but not sharp, while the door is hidden and no frame has been
        // drawn.
        Assert.False(image.IsSharp);

        var renderer = new Renderer(test.Stage);
        using var surface = new Kept();
        door.Show();
        Assert.True(SpinWait.SpinUntil(() =>
        {
            test.Stage.Frame(() => renderer.Update(surface, Size));
            return image.IsSharp;
        }, TimeSpan.FromSeconds(20)));
        // The frame that ended the wait may itself have been drawn with coarse pixels, so one more
        // comes before the bytes are compared.
        renderer.Update(surface, Size);
        using var seen = surface.Read();
        using var shot = test.Stage.Screen.Shoot(Size.Width, Size.Height);
        Assert.Equal(shot.PeekPixels().GetPixelSpan(), seen.PeekPixels().GetPixelSpan());
    }

    [Theory]
    [InlineData(0.66f, 0.66f), InlineData(0.1f, 1), InlineData(2, 1)]
    public void A_picture_has_the_pixels_it_is_shown_with(float scale, float expected)
    {
        using var test = new TestStage(headless: false);
        var image = test.Stage.Images.Load("art/kit/rooms.svg#door-oak");
        test.Open(scene =>
        {
            // The scale sits on the parent and has to be carried down to the door. At 0.66 the
            // image gets 0.66 of the full resolution, at 0.1 and at 2 the full one.
            var view = new SceneObject(scene, "view") { Scale = Vec.One * scale };
            new SceneObject(scene, "door", view) { Size = image.Size }.Add<Picture>().Image = image;
        });
        Assert.Equal(test.Stage.Images.Resolution * expected, image.SharpPixels(test.Stage.Images.Resolution).Resolution, 3);
    }

    [Fact]
    public void What_flies_about_is_sharp_soon_too()
    {
        using var test = new TestStage(headless: false);
        var image = test.Stage.Images.Load("art/kit/rooms.svg#door-oak");
        image.MakeCoarse(test.Stage.Images.Resolution);
        // No Picture shows the image here, so it is through the particles that it must become
        // sharp.
        test.Open(scene => new SceneObject(scene, "doors").Add(new Particles { Image = image, Rate = 5, Width = 300, PlayOnShow = true }));
        var renderer = new Renderer(test.Stage);
        using var surface = new Kept();
        Assert.True(SpinWait.SpinUntil(() =>
        {
            test.Stage.Frame(() => renderer.Update(surface, Size));
            return image.IsSharp;
        }, TimeSpan.FromSeconds(20)));
    }

    [Fact]
    public void A_picture_that_is_kept_is_sharp_at_once()
    {
        using var test = new TestStage(headless: false);
        var image = test.Stage.Images.Load("art/kit/rooms.svg#door-oak");
        test.Open(scene => new SceneObject(scene, "door") { Size = new Vec(700, 700) }.Add<Picture>().Image = image);
        image.MakeCoarse(test.Stage.Images.Resolution);
        image.Forget();
        // One picture has to be enough: nothing waits or tries again after MakeCoarse and Forget.
        test.Stage.Screen.TakePicture();
        Assert.True(image.IsSharp);
    }
}
