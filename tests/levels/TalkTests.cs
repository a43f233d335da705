using Zeza_Common;

namespace Zeza.Tests;

/// <summary>How a talk of the story is heard.</summary>
public sealed class TalkTests
{
    sealed class LakeLight() : RealLevel(405);

    [Fact]
    public void A_tap_beside_the_sheet_leads_to_the_next_line()
    {
        using var level = new LakeLight();
        level.Open();
        level.Do("wait #talk/t-text; wait 1");
        string Line() => level.The<LocalizeText>("#talk/t-text").LocalizationKey;
        string first = Line();
        level.Do("tap 460,60; wait 0.1");
        Assert.NotEqual(first, Line());
    }
}
