using System.Globalization;
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>Three things on a shelf, taken one right after the other: the tag with the name of the first hangs before the second.</summary>
public sealed class QuickHandsTests() : RealLevel(396, settling: 0.5f)
{
    [Theory]
    [InlineData("0.25")]
    [InlineData("0.8")]
    [InlineData("1.2")]
    public void No_tap_is_lost_however_quickly_they_follow(string pause)
    {
        ComeBack(2, ["isFirstTextShown", "PhoneRang", "PhoneAnswered"]);
        Do("wait 1; tap #bg2/spices; wait 2");
        foreach (string thing in new[] { "loaf", "pepper", "salt" })
        {
            var at = Thing($"#zoom-spices/{thing}").CanvasAt;
            Stage.Pointer.Press(at);
            run.Play(0.05f);
            Stage.Pointer.Release(at);
            run.Play(float.Parse(pause, CultureInfo.InvariantCulture));
        }
        run.Play(6);
        Assert.True(Has(13) && Has(15) && Has(16));
    }
}
