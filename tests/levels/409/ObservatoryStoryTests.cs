/*
 * Plays the observatory's story up to awkward moments, closes and reopens the game there, and
 * checks what is still known. Resume puts keys into the record to start midway, Do plays the taps
 * and waits, and Remark tells which line was spoken last. What is looked up after KillAndOpen
 * comes from the reopened game.
 */
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>What "The Wasp" keeps for a player who leaves at a bad moment, and how it ends.</summary>
public sealed class ObservatoryStoryTests : Observatory
{
    // The spots of the lake and of the bird bath lie over the robin and the firewood as well.
    [Theory]
    [InlineData("-460,-10", "L409_Robin")]
    [InlineData("-250,-10", "L409_Lake")]
    [InlineData("432,-180", "L409_Wood")]
    [InlineData("500,-170", "L409_Bird_Bath")]
    public void A_small_thing_speaks_for_itself_before_a_large_one(string place, string text)
    {
        Resume(Terrace);
        Do($"tap {place}");
        Assert.Equal(text, Remark);
    }

    [Fact]
    public void The_opening_comes_again_without_its_talk_once_that_has_begun()
    {
        Open();
        Do("wait #talk");
        KillAndOpen();
        // The first closing falls into the talk, so the opening runs again without it. Only when
        // it has run to its end does the second reopening go straight to the game.
        Do("see #opening; wait 6; hidden #talk; see #opening; wait 8; hidden #opening; see #hud/phone");
        KillAndOpen();
        Do("wait 1; hidden #opening");
    }

    [Fact]
    public void Each_thing_around_the_stove_stays_found()
    {
        Resume(Dome, "b1", "b2", "b3", "b4", "b5", "b6", "b7");
        // With seven finds in the record the scarf and the glove are gone and the battery still
        // lies there. Taking it completes the hunt.
        Do("tap #to-heap; wait 1.5; hidden #around-stove/scarf; hidden #around-stove/glove; see #around-stove/battery; tap #around-stove/battery; wait 3; see #hunt/found");
    }

    [Fact]
    public void Nobody_is_led_to_the_star_circles_before_the_chart_hangs_there()
    {
        const int chart = 1;
        Resume(Dome, "dooropen");
        var hints = Find<BaseHintManager>();
        Assert.Equal("Around the stove", hints.ShowHint().Clue?.Name);
        Give(chart);
        // The same call gives another clue as soon as the chart is in the player's hands, so the
        // hint follows what he holds and not only the record.
        Assert.Equal("Stand", hints.ShowHint().Clue?.Name);
    }

    [Theory]
    [InlineData("AerialTurned", "SwitchesOn")]
    [InlineData("SwitchesOn", "AerialTurned")]
    public void The_line_is_dead_until_the_sky_and_the_switches_are_ready(string first, string second)
    {
        Resume(Dome, first);
        Do("tap #to-phone; wait 1; tap #dead-line; wait 0.5");
        Assert.Equal("L409_Line_Dead_1", Remark);
        // The second condition is met through the script and the game is then reopened, so the
        // live line must come from the record, in whichever order the two were met.
        Do(() => The<LevelScript>("#script").Do(second));
        KillAndOpen();
        Do("tap #to-phone; wait 1; tap #zoom-phone/green; wait 2; see #zoom-phone/lit; tap #digits; wait 0.5");
        Assert.Equal("L409_Digits_Wrong_1", Remark);
        Do("tap #dial-1; wait 1; tap #dial-2; wait 1; tap #dial-3; wait 1");
        Assert.True(Thing("#music").ShownInScene);
        Do("tap #dial-4; wait 4; hidden #view-phone; wait 4; see #ending");
        KillAndOpen();
        Do("wait 1; see #ending");
        Assert.False(Thing("#music").ShownInScene);
        // Counting starts only after the last reopening. The long wait at the end gives a second
        // end the time to come, which must not happen.
        var ends = CountEnds();
        Do("wait 1; tap #go-on; wait 1");
        Assert.Equal(1, ends());
        Do("wait 26");
        Assert.Equal(1, ends());
    }
}
