/*
 * Checks Coverage, which names the parts of a picture that hold anything, on a sheet that is
 * mostly empty. One test erases those parts from a copy and wants nothing left. The other shows
 * the sheet on a stage and compares it with the same image drawn by hand in one piece. Both take a
 * new sheet from Sheet() and dispose of it themselves.
 */
using SkiaSharp;
using Zeza.Engine;

namespace Zeza.Tests;

public class CoverageTests
{
    static readonly SKSizeI Size = new(640, 360);

    /// <summary>A large sheet with a few soft things, one of them at its edge.</summary>
    static SKImage Sheet()
    {
        using var surface = SKSurface.Create(new SKImageInfo(901, 603));
        using var paint = new SKPaint { Color = new SKColor(200, 80, 30, 150), IsAntialias = true };
        surface.Canvas.Clear(SKColors.Transparent);
        surface.Canvas.DrawCircle(127, 128, 40, paint);
        surface.Canvas.DrawCircle(700, 420, 90, paint);
        surface.Canvas.DrawRect(880, 0, 21, 603, paint);
        return surface.Snapshot();
    }

    [Fact]
    public void What_is_left_out_was_empty()
    {
        using var sheet = Sheet();
        var parts = Coverage.Of(sheet);
        Assert.NotNull(parts);
        // The parts are shares of the sheet, not pixels. The tightest boxes take 80 x 80 + 180 x
        // 180 + 21 x 603 = 51463 of 543303 pixels, about 0.095, so there is room for margins but
        // not for one part as large as the sheet.
        Assert.InRange(parts.Sum(part => part.Width * part.Height), 0.05f, 0.5f);
        using var rest = SKSurface.Create(sheet.Info);
        using var eraser = new SKPaint { BlendMode = SKBlendMode.Clear };
        rest.Canvas.DrawImage(sheet, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest));
        foreach (var part in parts) rest.Canvas.DrawRect(SKMatrix.CreateScale(sheet.Width, sheet.Height).MapRect(part), eraser);
        // One byte left in any channel means a part was cut too tight, even at the faint rim of a
        // circle.
        Assert.False(rest.PeekPixels().GetPixelSpan().ContainsAnyExcept((byte)0));
    }

    [Theory]
    [InlineData(1, 0, 0), InlineData(1.37f, 13.3f, -7.7f), InlineData(0.61f, 0.5f, 0.25f), InlineData(0.2f, 31.9f, 12), InlineData(2.9f, -200.4f, 90.1f)]
    public void A_nearly_empty_picture_looks_as_if_it_were_drawn_as_a_whole(float scale, float x, float y)
    {
        using var test = new TestStage();
        using var sheet = Sheet();
        using var file = sheet.Encode(SKEncodedImageFormat.Png, 100);
        var image = test.Stage.Images.Read(file.ToArray());
        test.Open(scene =>
        {
            var thing = new SceneObject(scene, "sheet") { Size = image.Size, At = new Vec(x, y), Scale = Vec.One * scale };
            thing.Add<Picture>().Image = image;
        });
        using var shown = test.Stage.Screen.Shoot(Size.Width, Size.Height);

        using var whole = SKSurface.Create(new SKImageInfo(Size.Width, Size.Height));
        whole.Canvas.Clear(SKColors.Black);
        // The canvas is twice the shot in each direction and its y points up: 13.3 and -7.7 put
        // the centre at 326.65 and 183.85.
        whole.Canvas.Translate(Size.Width / 2f + x / 2, Size.Height / 2f - y / 2);
        whole.Canvas.Scale(scale / 2);
        var print = image.Pixels(1);
        using var smooth = new SKPaint { IsAntialias = true };
        whole.Canvas.DrawImage(print.At(scale / 2), print.Box, new SKSamplingOptions(SKFilterMode.Linear), smooth);
        using var expected = whole.Snapshot();
        // Smoothing rounds by where it begins; a seam would be seen.
        Assert.InRange(shown.PeekPixels().GetPixelSpan().ToArray().Zip(expected.PeekPixels().GetPixelSpan().ToArray()).Max(pair => Math.Abs(pair.First - pair.Second)), 0, 4);
    }
}
