/*
 * Checks how a Beam spreads with time along the points given to Shine, by reading the brightness
 * of a rendered picture at four places.
 */
using SkiaSharp;
using Zeza.Engine;

namespace Zeza.Tests;

public class BeamTests
{
    [Fact]
    public void Light_runs_on_from_where_its_way_has_changed()
    {
        using var test = new TestStage();
        var beam = new SceneObject(test.Open(_ => { }), "beam") { At = new(100, 50), Scale = new(0.5f, 0.5f) }.Add<Beam>();
        Vec source = new(-8, 0), mirror = new(0, 0), wall = new(8, 0), target = new(0, 4);

        beam.Shine([source, wall]);
        test.Play(0.1f);
        Assert.Equal("*---", Lit());
        test.Play(1.5f);
        Assert.Equal("***-", Lit());

        // The stretch from source to mirror lies on both ways and stays lit; the target has to
        // wait for more time to pass.
        beam.Shine([source, mirror, target]);
        Assert.Equal("**--", Lit());
        test.Play(0.5f);
        Assert.Equal("**-*", Lit());

        beam.PutOut();
        Assert.Equal("----", Lit());

        string Lit()
        {
            using var shot = new Headless(test.Stage).Shoot();
            using var pixels = SKBitmap.FromImage(shot);
            // One unit is 64 pixels and Y points up: target (0, 4) is read at pixel (640, 104).
            return string.Concat(new[] { source, mirror, wall, target }.Select(at =>
                pixels.GetPixel(640 + (int)at.X * 64, 360 - (int)at.Y * 64).Red > 128 ? '*' : '-'));
        }
    }
}
