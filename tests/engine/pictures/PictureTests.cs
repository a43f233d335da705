using SkiaSharp;
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>Scenes that use whatever the engine can draw, beside the pictures of them that somebody has looked at and found right.</summary>
public class PictureTests
{
    // A system draws letters and soft edges a little differently: parts of so many pixels are compared by their colour as a whole.
    const int Part = 4, Alike = 8, Width = 960, Height = 540;

    static readonly string Folder = Path.Combine(new StageOptions().ContentFolder, "..", "tests", "engine", "pictures");

    /// <summary>The scene, its picture, and what is done before it is taken.</summary>
    [Theory]
    [InlineData("Drawing", "drawing", "")]
    [InlineData("Pictures", "pictures", "wait 1")]
    [InlineData("Texts", "texts", "wait 0.1")]
    [InlineData("Movement", "movement", "wait 0.6")]
    [InlineData("Movement", "movement-later", "wait 1.3")]
    [InlineData("Widgets", "widgets", "press #pressed; wait 0.2")]
    [InlineData("Widgets", "widgets-used", "tap #tick; tap #untick; tap #switch; tap #tab-2; drag #volume-knob 340,300; swipe #view 0,70; swipe #strip -50,0; wait 2; tap #choice; press #lamp")]
    [InlineData("Widgets", "widgets-open", "swipe #strip -50,0; wheel #view -1; tap #choice; wait 0.2")]
    [InlineData("Widgets", "widgets-written", """
        tap #choice; tap #list/entry; swipe #thumb 0,-40; tap #secret; type "Open sesame"; tap #letter; type "Dear Zeza,"; key Enter; type "the key lies where the cat sleeps.";
        tap #field; type Ada; tap #long; type "What is longer than its field moves on"; key SelectAll; move #hovered; wait 0.1
        """)]
    public void A_scene_looks_as_it_did_when_it_was_found_right(string scene, string picture, string steps)
    {
        using var test = new TestStage();
        Drawing.CacheFolder = null; // Everything is drawn anew.
        test.Stage.Content.AddFolder(Folder);
        test.Open(scene);
        var player = new Headless(test.Stage);
        new Steps(player).Do(steps);

        string right = Path.Combine(Folder, $"{picture}.png");
        using var shot = player.Shoot(Width, Height);
        using var known = SKImage.FromEncodedData(right);
        int unlike = known is null ? -1 : Parts(shot).Zip(Parts(known)).Count(pair => !AreAlike(pair.First, pair.Second));
        if (unlike == 0) return;
        string seen = Path.Combine(Directory.CreateTempSubdirectory("zeza-picture-").FullName, $"{picture}.png");
        player.Save(seen, Width, Height);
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
