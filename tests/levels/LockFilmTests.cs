namespace Zeza.Tests;

/// <summary>The film of a lock, and what the lamp takes there.</summary>
public sealed class LockFilmTests() : RealLevel(397, settling: 0.5f)
{
    [Fact]
    public void Whoever_has_bought_it_asks_the_lamp_for_nothing()
    {
        ComeBack(0, ["isTaskShowned"]);
        run.Data.gameData.VideoCount = 1;
        Hub.BaseHintManager!.GetHintClueObject(18)!.Repeats.Clear(); // As if its page told more than the marks.
        Do("tap #to-marks; wait 1; key back; wait 1; tap #to-desk; wait 2; text #hud/t-hint-price -1");
        Do("tap #desk-keys/video; wait 0.5; tap yes; wait 3; tap 0,0; wait 1; hidden #hud/hint-price; see #hud/hint-free");
        int hints = run.Data.gameData.HintCount;
        Do("tap #hud/hint; wait 1");
        Assert.Equal(hints, run.Data.gameData.HintCount);
    }
}
