/*
 * Plays the level by taps and reads the price beside the lamp, to show that a hint costs nothing
 * once the player has looked at the clues that it would repeat.
 */
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>A lock whose page of help is the sheet that hangs on the wall beside it.</summary>
public sealed class SeenPageTests() : RealLevel(396, settling: 0.5f)
{
    const int Sheet = 5, Signs = 6, Mask = 8;

    [Fact]
    public void Whoever_has_looked_at_all_that_it_shows_has_it_free_and_is_then_led_to_the_film()
    {
        ComeBack(0, ["isFirstTextShown", "PhoneRang", "PhoneAnswered"]);
        Do("tap #bg0/sheet; wait 1; key back; wait 1; tap #bg0/cabinet-closed; wait 1; tap #zoom-lock/magnet; wait 4");
        KillAndOpen();
        Do("tap #bg0/cabinet-closed; wait 1");

        var hints = Find<BaseHintManager>();
        var signs = hints.GetHintClueObject(Signs)!;
        // Mask has been shown but not looked at, so with it in the list the price of 1 stands;
        // with Sheet alone the hint is free.
        signs.Repeats = [Sheet, Mask];
        hints.GetHintClueObject(Mask)!.IsShown = true; // The lamp has pointed at it.
        Do("wait 1; text #hud/t-hint-price -1");
        signs.Repeats = [Sheet];
        Do("wait 1; hidden #hud/hint-price; text #hud/t-hint-where Level_Lamp_What");

        // The three taps on the lamp that follow must leave this count as it is.
        int owned = run.Data.gameData.HintCount;
        Do("tap #hud/hint; wait 1; see #clue-signs; key back; wait 1; tap #hud/hint; wait 0.5");
        Assert.Equal(Thing("#signs-frame/video").CanvasAt, hints.HintGameObject.CanvasAt);
        Do("tap #hud/hint; wait 1; see #clue-signs");
        Assert.Equal(owned, run.Data.gameData.HintCount);
    }
}
