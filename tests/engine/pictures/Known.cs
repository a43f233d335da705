using SkiaSharp;
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>The pictures that somebody has looked at and found right.</summary>
static class Known
{
    public const int Width = 960, Height = 540;

    // A system draws letters and soft edges a little differently: parts of so many pixels are compared by their colour as a whole.
    const int Part = 4, Alike = 8;

    public static readonly string Folder = Path.Combine(new StageOptions().ContentFolder, "..", "tests", "engine", "pictures");

    /// <summary>Fails if a picture isn't like the one of this name, and leaves it where it can be looked at.</summary>
    public static void Expect(string name, SKImage picture)
    {
        string right = Path.Combine(Folder, $"{name}.png");
        using var known = SKImage.FromEncodedData(right);
        int unlike = known is null ? -1 : Parts(picture).Zip(Parts(known)).Count(pair => !AreAlike(pair.First, pair.Second));
        if (unlike == 0) return;
        string seen = Path.Combine(Directory.CreateTempSubdirectory("zeza-picture-").FullName, $"{name}.png");
        using (var file = File.Create(seen)) picture.Encode(SKEncodedImageFormat.Png, 100).SaveTo(file);
        Assert.Fail($"{unlike} parts of {seen} differ from {right}. If what is new is right, put it in place of the other.");
    }

    static SKColor[] Parts(SKImage picture)
    {
        using var small = new SKBitmap(new SKImageInfo(Width / Part, Height / Part));
        picture.ScalePixels(small.PeekPixels(), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Nearest));
        return small.Pixels;
    }

    static bool AreAlike(SKColor a, SKColor b) =>
        Math.Abs(a.Red - b.Red) <= Alike && Math.Abs(a.Green - b.Green) <= Alike && Math.Abs(a.Blue - b.Blue) <= Alike;
}
