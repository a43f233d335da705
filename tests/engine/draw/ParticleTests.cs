/*
 * Checks what Particles put on the screen by letting a stage play for a while and reading the
 * pixels of a headless shot. One test follows a burst and a steady stream through time, the other
 * compares the light of two clouds.
 */
using SkiaSharp;
using Zeza.Engine;

namespace Zeza.Tests;

public class ParticleTests
{
    [Fact]
    public void Sparks_fly_once_and_steam_until_it_is_stopped()
    {
        using var test = new TestStage();
        var scene = test.Open(_ => { });
        var sparks = new SceneObject(scene, "sparks") { At = new(-300, 0) }.Add<Particles>();
        (sparks.Burst, sparks.Life) = (20, 0.5f);
        var steam = new SceneObject(scene, "steam") { At = new(300, 0) }.Add<Particles>();
        (steam.Rate, steam.Life) = (30, 0.5f);
        test.Play(0.1f);
        Assert.Equal((false, false), Seen());

        sparks.Play();
        steam.Play();
        test.Play(0.25f);
        Assert.Equal((true, true), Seen());
        // Now 0.75 after the start: the burst has outlived its 0.5, while the steam is still being
        // fed.
        test.Play(0.5f);
        Assert.Equal((false, true), Seen());
        steam.Stop();
        // Stopping ends only the supply. Dots already out live on for up to 0.5, so they are seen
        // after 0.1 and gone after 0.6.
        test.Play(0.1f);
        Assert.Equal((false, true), Seen());
        test.Play(0.5f);
        Assert.Equal((false, false), Seen());

        (bool Sparks, bool Steam) Seen()
        {
            using var shot = new Headless(test.Stage).Shoot();
            using var pixels = SKBitmap.FromImage(shot);
            // The second number of Range is a count, so rows 100 to 599 are read.
            bool AnyLight(int from, int to) => Enumerable.Range(from, to - from).Any(x => Enumerable.Range(100, 500).Any(y => pixels.GetPixel(x, y).Red > 40));
            return (AnyLight(100, 600), AnyLight(700, 1200));
        }
    }

    [Fact]
    public void Steam_is_as_thick_of_many_small_dots_as_of_a_few_large_ones()
    {
        int large = Light(100, 40);
        // Four times the dots at half the width cover the same area: 100 x 40 x 40 = 400 x 20 x 20
        // = 160000.
        Assert.InRange(Light(400, 20), 0.95f * large, 1.05f * large);

        static int Light(int dots, float width)
        {
            using var test = new TestStage();
            var scene = test.Open(_ => { });
            var steam = new SceneObject(scene, "steam") { Size = new(600, 600) }.Add<Particles>();
            (steam.Burst, steam.Life, steam.Speed, steam.Colour) = (dots, 10, 0, new Colour(1, 1, 1, 0.15f));
            steam.Width = steam.EndWidth = width;
            steam.Play();
            test.Play(2);
            using var shot = new Headless(test.Stage).Shoot();
            using var pixels = SKBitmap.FromImage(shot);
            return pixels.Pixels.Sum(pixel => pixel.Green);
        }
    }
}
