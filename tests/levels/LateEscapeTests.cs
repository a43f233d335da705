/*
 * Presses the back key in level 396 and watches for PopUpScene, whose loading stands for the
 * question whether to leave. Each test first closes or changes something, presses soon afterwards
 * and expects no question. It then calls AskedAtNext, which proves that a later press does ask, so
 * a key that had gone dead would not pass.
 */
using Orun_Plix;
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>Who presses Escape to close something that has just gone by itself isn't asked whether to leave the level.</summary>
public sealed class LateEscapeTests() : RealLevel(396, settling: 0.5f)
{
    [Theory] // what he looks at, and how it comes
    [InlineData("#hud/phone", "tap #hud/phone-up; wait 1")]
    [InlineData("#views/slip", "tap #bg0/cat; wait 0.5")]
    [InlineData("#view-lock", "tap #bg0/cabinet-closed; wait 1")]
    public void One_Escape_asks_nothing_for_two_seconds(string thing, string begin)
    {
        ComeBack(0, ["isFirstTextShown", "PhoneRang", "PhoneAnswered"]);
        Do($"{begin}; see {thing}");
        // A close-up is closed directly; the phone is left to go by itself, and only its going
        // ends the loop below.
        if (Hub.IsInZoomShot) Hub.ZoomShotManager.CloseCurrentZoomShot();
        while (Thing(thing).ShownInScene) run.Play(0.1f);
        // The presses come about 1.5 and 2.1 seconds after the thing has gone; the last wait gives
        // a question time to load.
        Do("wait 1.5; key back; wait 0.6; key back; wait 0.8");
        Assert.False(IsAsked);
        AskedAtNext();
    }

    [Fact]
    public void Who_has_just_come_into_a_room_isnt_asked_at_the_first_Escape()
    {
        ComeBack(1, ["isFirstTextShown", "PhoneRang", "PhoneAnswered"]);
        Do("wait 9");
        Do(() => Hub.ChangeToBG(0));
        Do("wait 1.5; key back; wait 1");
        Assert.False(IsAsked);
        AskedAtNext();
    }

    [Fact]
    public void What_a_tap_has_changed_in_the_room_takes_an_Escape_too()
    {
        ComeBack(1, ["isFirstTextShown", "PhoneRang", "PhoneAnswered"]);
        Do("wait 9; show #bg1/poster-loose; tap #bg1/poster-loose; wait 1.5; key back; wait 1");
        Assert.False(IsAsked);
        AskedAtNext();
    }

    [Fact]
    public void One_Escape_closes_a_close_up_and_the_next_one_takes_the_text_that_lay_on_it()
    {
        ComeBack(0, ["isFirstTextShown", "PhoneRang", "PhoneAnswered"]);
        DataManager.Instance.gameData.isPlayerInLevel = 1;
        Do("tap #bg0/cabinet-closed; wait 1; tap #zoom-lock/notice; wait 0.5; see #views/slip");
        // The first press may take only the lock view; the slip has to stay for the second.
        Do("key back; wait 0.6; see #views/slip; hidden #view-lock; key back; wait 0.1; hidden #views/slip; wait 1");
        Assert.False(IsAsked);
        AskedAtNext();
    }

    [Fact]
    public void One_Escape_takes_the_pointer_of_a_hint_away()
    {
        ComeBack(1, ["isFirstTextShown", "PhoneRang", "PhoneAnswered"]);
        DataManager.Instance.gameData.isPlayerInLevel = 1;
        Do("wait 9; tap #hud/hint; wait 1; see #hints/pointer; key back; wait 1; hidden #hints/pointer");
        Assert.False(IsAsked);
        AskedAtNext();
    }

    void AskedAtNext()
    {
        // Two quiet seconds put this press clear of the earlier ones, and the press after the
        // question has loaded must not dismiss it.
        Do("wait 2; key back");
        Stage.PlayUntil(() => IsAsked);
        Do("wait 0.5; key back; wait 1");
        Assert.True(IsAsked); // Pressed twice for that, too.
    }

    bool IsAsked => Stage.Scenes.IsLoaded("PopUpScene");
}
