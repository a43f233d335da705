using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>Who presses Escape to close something that has just gone by itself isn't asked whether to leave the level.</summary>
public sealed class LateEscapeTests() : RealLevel(396, settling: 0.5f)
{
    [Theory] // what he looks at, and how it comes
    [InlineData("#hud/phone", "tap #hud/phone-up; wait 1")]
    [InlineData("#views/slip", "tap #bg0/cat; wait 0.5")]
    [InlineData("#view-lock", "tap #bg0/cabinet-closed; wait 1")]
    public void Escape_asks_nothing_for_three_seconds(string thing, string begin)
    {
        ComeBack(0, ["isFirstTextShown", "PhoneRang", "PhoneAnswered"]);
        Do($"{begin}; see {thing}");
        if (Hub.IsInZoomShot) Hub.ZoomShotManager.CloseCurrentZoomShot();
        while (Thing(thing).ShownInScene) run.Play(0.1f);
        Do("wait 2.5; key back; wait 1");
        Assert.False(IsAsked);
        Do("key back");
        Stage.PlayUntil(() => IsAsked);
    }

    bool IsAsked => Stage.Scenes.IsLoaded("PopUpScene");
}
