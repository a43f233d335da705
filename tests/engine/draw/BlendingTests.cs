/*
 * Compares the blending of images through PixelEasel.TryBlend with what SkiaSharp draws for the
 * same matrix, tint and clip. Draw gives each way a fresh window of sky colour and returns its
 * pixels, while ImageOf packs an image for TryBlend. Other tests send the same steps through a
 * DrawList, in strips, and check that the list releases its images. MakeReady has to run first in
 * each test, as it skips where AVX2 is missing and waits until Blending is ready.
 */
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics.X86;
using SkiaSharp;
using Zeza.Engine;

namespace Zeza.Tests;

public class BlendingTests
{
    const int Width = 120, Height = 90;

    static readonly SKColor Sky = new(40, 90, 160);
    static readonly SKImageInfo Window = new(Width, Height, SKColorType.Bgra8888, SKAlphaType.Premul);

    /// <summary>
    /// Each row holds a name for the failure message, the matrix from image to window, and a tint
    /// whose alpha fades the image. The Leaf is 61 by 47 pixels, so "a hair" is 47 * 0.01 = 0.47
    /// pixels high, and a shift by (-7, 60) cuts it off at the left and at the bottom, where the
    /// window ends at 90.
    /// </summary>
    public static TheoryData<string, SKMatrix, SKColor> Ways => new()
    {
        { "between whole pixels", SKMatrix.CreateTranslation(20.3f, 10.6f), SKColors.White },
        { "pixel for pixel", SKMatrix.CreateTranslation(20, 11), SKColors.White },
        { "pixel for pixel, faded and tinted, half beside the window", SKMatrix.CreateTranslation(-7, 60), new SKColor(255, 120, 30, 140) },
        { "pixel for pixel, but still invisible", SKMatrix.CreateTranslation(20, 11), SKColors.White.WithAlpha(0) },
        { "turned", SKMatrix.CreateRotationDegrees(33, 40, 40), SKColors.White },
        { "leaning a little", SKMatrix.CreateRotationDegrees(-3, 40, 40), SKColors.White },
        { "turned upside down, faded and tinted", SKMatrix.CreateRotationDegrees(180, 55.2f, 40.1f), new SKColor(255, 120, 30, 140) },
        { "mirrored and turned", SKMatrix.CreateScale(-1.2f, 1, 50, 0).PreConcat(SKMatrix.CreateRotationDegrees(-71, 40, 30)), SKColors.White },
        { "smaller", SKMatrix.CreateScale(0.6f, 0.55f).PostConcat(SKMatrix.CreateTranslation(3.4f, 7.7f)), SKColors.White },
        { "larger than the window", SKMatrix.CreateScale(4.3f, 3.1f, 30, 20), SKColors.White },
        { "half beside the window", SKMatrix.CreateRotationDegrees(10).PostConcat(SKMatrix.CreateTranslation(-30.5f, 60.2f)), SKColors.White },
        { "a hair", SKMatrix.CreateScale(1.5f, 0.01f, 0, 30.3f), SKColors.White },
        { "a hair, a little turned", SKMatrix.CreateRotationDegrees(0.6f, 40, 30).PreConcat(SKMatrix.CreateScale(1.5f, 0.01f, 0, 30.3f)), SKColors.White },
        { "too small to be seen", SKMatrix.CreateScale(0.001f, 0.001f, 30, 30), SKColors.White },
        { "as good as nothing", SKMatrix.CreateScale(0.00001f, 0.00001f, 30, 30), SKColors.White },
    };

    [Theory, MemberData(nameof(Ways))]
    public void An_image_looks_as_if_the_library_had_drawn_it(string way, SKMatrix matrix, SKColor tint)
    {
        MakeReady();
        using var image = Leaf();
        // The tint is split for the library: its colour multiplies the image through this filter,
        // its alpha goes into the paint. White multiplies by one and changes nothing.
        using var filter = SKColorFilter.CreateBlendMode(tint.WithAlpha(255), SKBlendMode.Modulate);
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White.WithAlpha(tint.Alpha), ColorFilter = filter };
        var box = new SKRect(0, 0, image.Width, image.Height);
        // The four margins differ (2, 3, 5 and 4 pixels), so sides mixed up in the blending would
        // show.
        var clip = new SKRectI(2, 3, Width - 5, Height - 4);
        var usual = Draw(easel =>
        {
            // The clip is set before the matrix, because ClipRect is transformed by the matrix in
            // force; it has to stay in window pixels, like the area given to ImageOf.
            easel.Canvas.ClipRect(clip);
            easel.Canvas.SetMatrix(matrix);
            easel.Canvas.DrawImage(image, box, new SKSamplingOptions(SKFilterMode.Linear), paint);
        });
        // TryBlend has to accept even the images that leave nothing to see; a refusal fails the
        // test.
        var blended = Draw(easel => Assert.True(easel.TryBlend(ImageOf(image, matrix, tint, clip))));

        // For each pixel the channel that is furthest off counts: differences of 3, 10 and 1 give
        // 10.
        var differences = usual.Zip(blended, (one, other) => Math.Max(Math.Abs(one.Red - other.Red), Math.Max(Math.Abs(one.Green - other.Green), Math.Abs(one.Blue - other.Blue)))).ToList();
        // A single pixel may be off by 24, as at an edge, but the mean over all 10800 pixels has
        // to stay below 0.6, which catches a slight shift of the whole image.
        Assert.True(differences.Max() <= 24 && differences.Average() < 0.6, $"{way}: {differences.Max()} at most, {differences.Average():0.00} on average");
    }

    [Fact]
    public void Steam_of_many_faint_dots_is_as_thick_as_if_the_library_had_drawn_it()
    {
        MakeReady();
        // An Alpha8 image holds only coverage and takes its colour from the paint; the other dot
        // carries its own white. Both should therefore add the same light.
        using var plain = Dot(SKColorType.Alpha8);
        using var white = Dot(SKColorType.Bgra8888);
        // At 8 of 255 a dot changes a pixel by very little, so rounding in one direction would add
        // up where many dots overlap.
        var faint = SKColors.White.WithAlpha(8);
        using var paint = new SKPaint { Color = faint };
        // The places are scattered but the same in each run: i = 30 gives 1110 % 1000 / 10 = 11
        // and 2130 % 700 / 10 = 3. They stay below 100 and 70, so a dot of 16 pixels fits into the
        // window.
        var places = Enumerable.Range(0, 600).Select(i => new SKPoint(i * 37 % 1000 / 10f, i * 71 % 700 / 10f)).ToList();

        int usual = Light(easel => places.ForEach(at => easel.Canvas.DrawImage(plain, at.X, at.Y, new SKSamplingOptions(SKFilterMode.Linear), paint)));
        int blended = Light(easel => places.ForEach(at => Assert.True(easel.TryBlend(ImageOf(white, SKMatrix.CreateTranslation(at.X, at.Y), faint, Window.Rect)))));
        Assert.InRange(blended, 0.95 * usual, 1.05 * usual);

        // White raises red above the sky's 40, so the sum measures the added light, and untouched
        // pixels add nothing.
        static int Light(Action<PixelEasel> draw) => Draw(draw).Sum(pixel => pixel.Red - Sky.Red);

        static SKImage Dot(SKColorType order)
        {
            using var surface = SKSurface.Create(new SKImageInfo(16, 16, order, SKAlphaType.Premul));
            using var shader = SKShader.CreateRadialGradient(new SKPoint(8, 8), 8, [SKColors.White, SKColors.White.WithAlpha(0)], SKShaderTileMode.Clamp);
            using var light = new SKPaint { Shader = shader };
            surface.Canvas.DrawPaint(light);
            return surface.Snapshot();
        }
    }

    [Fact]
    public void A_list_drawn_in_strips_looks_as_if_all_had_been_drawn_at_once()
    {
        MakeReady();
        using var image = Leaf();
        using var red = new SKPaint { Color = new SKColor(200, 30, 30, 150) };
        using var drawList = new DrawList(Window.ColorType);
        DrawOn(drawList);
        // The list is recorded once and finished before it is replayed, here once for each of the
        // three strips.
        drawList.Finish();
        var inStrips = Draw(window =>
        {
            for (int top = 0; top < Height; top += 30)
            {
                using var strip = new SKBitmap(Window.WithSize(Width, 30));
                // At(0, 30) puts row 30 of the picture on the first row of the strip, so the list
                // can keep the coordinates of the whole window.
                using var easel = new PixelEasel(strip.Info, strip.GetPixels(), strip.RowBytes).At(0, top);
                easel.Canvas.Clear(Sky);
                drawList.DrawOn(easel);
                window.Canvas.DrawBitmap(strip, 0, top, new SKSamplingOptions(SKFilterMode.Nearest));
            }
        });

        // No tolerance here: a seam or a rounding that depends on the strip would fail.
        Assert.Equal(Draw(DrawOn), inStrips);

        // Used both for recording and for drawing directly. Both areas and the first rectangle,
        // rows 25 to 65, cross the strip borders at 30 and 60, and blended images alternate with
        // canvas drawing, so order and clip have to survive the replay.
        void DrawOn(Easel easel)
        {
            easel.TurnTo(new SKRectI(10, 10, 110, 80));
            easel.TryBlend(ImageOf(image, SKMatrix.CreateTranslation(20, 11), SKColors.White, new SKRectI(10, 10, 110, 80)));
            easel.Canvas.DrawRect(30, 25, 60, 40, red);
            easel.TurnTo(new SKRectI(0, 20, 60, 90));
            easel.TryBlend(ImageOf(image, SKMatrix.CreateRotationDegrees(20, 30, 30), SKColors.White, new SKRectI(0, 20, 60, 90)));
            easel.Canvas.DrawRect(-10, 70, 40, 40, red);
            easel.Leave();
        }
    }

    [Fact]
    public void An_image_is_let_go_when_the_next_picture_begins()
    {
        MakeReady();
        using var drawList = new DrawList(Window.ColorType);
        var blended = Blend();
        drawList.Clear();
        // The list outlives the collection, so the image can only be collected if Clear has
        // dropped the list's reference to it.
        GC.Collect();
        Assert.False(blended.IsAlive);

        // Without inlining, the local reference to the image ends with this call; otherwise it
        // could linger in the test's own frame and keep the image alive.
        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference Blend()
        {
            var image = Leaf();
            Assert.True(drawList.TryBlend(ImageOf(image, SKMatrix.Identity, SKColors.White, Window.Rect)));
            return new WeakReference(image);
        }
    }

    /// <summary>
    /// Shared with ChangesTests. Waits up to 30 seconds for IsReady after WarmUp, so that the
    /// blending under test is prepared when the caller goes on.
    /// </summary>
    internal static void MakeReady()
    {
        Assert.SkipUnless(Avx2.IsSupported, "This processor leaves it to the library.");
        Blending.WarmUp();
        Assert.True(SpinWait.SpinUntil(() => Blending.IsReady, TimeSpan.FromSeconds(30)));
    }

    /// <summary>
    /// Takes the matrix from image to picture and hands on its inverse, which finds the image point
    /// for a picture pixel: with a shift by (20, 11), pixel (20, 11) reads image point (0, 0). The
    /// pixels belong to the image, so it has to live until the blending is done.
    /// </summary>
    static BlendedImage ImageOf(SKImage image, SKMatrix toPicture, SKColor tint, SKRectI area)
    {
        using var pixels = image.PeekPixels();
        return new BlendedImage(image, PixelBlock.Of(pixels)!.Value, toPicture.Invert(), tint, area);
    }

    static SKColor[] Draw(Action<PixelEasel> draw)
    {
        using var pixels = new SKBitmap(Window);
        // The easel writes straight into the bitmap's memory, so the bitmap has to outlive it.
        using var easel = new PixelEasel(Window, pixels.GetPixels(), pixels.RowBytes);
        easel.Canvas.Clear(Sky);
        draw(easel);
        return pixels.Pixels;
    }

    /// <summary>Opaque up to two of its edges, with a hole and a soft shadow.</summary>
    static SKImage Leaf()
    {
        using var surface = SKSurface.Create(new SKImageInfo(61, 47, SKColorType.Bgra8888, SKAlphaType.Premul));
        var canvas = surface.Canvas;
        canvas.Clear(SKColors.Transparent);
        using var shader = SKShader.CreateLinearGradient(default, new SKPoint(61, 47), [new(250, 220, 90), new(120, 30, 60)], SKShaderTileMode.Clamp);
        using var green = new SKPaint { IsAntialias = true, Shader = shader };
        using var shadow = new SKPaint { Color = new SKColor(0, 0, 0, 90) };
        // Clear erases whatever lies below, so the hole has to be drawn last to go through both
        // leaf and shadow.
        using var hole = new SKPaint { BlendMode = SKBlendMode.Clear, IsAntialias = true };
        canvas.DrawRect(20, 12, 40, 30, shadow);
        // Starting at -10, the shape runs over the left and top edges of the sheet, which leaves
        // them opaque, while its right and lower edges at 50 and 35 are smoothed.
        canvas.DrawRoundRect(-10, -10, 60, 45, 12, 12, green);
        canvas.DrawCircle(25, 18, 7, hole);
        return surface.Snapshot();
    }
}
