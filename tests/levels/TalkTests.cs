/*
 * Plays the talks of several levels and follows them line by line through the localization keys on
 * the screen. The first tests look at how the player moves a talk on or leaves it, the later ones
 * at what becomes of a talk when the player goes elsewhere or when another one is called for while
 * it runs.
 */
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

    sealed class PleaseHurry() : RealLevel(396);

    [Fact]
    public void Escape_leads_on_by_one_line_and_only_its_own_key_leaves_out_the_rest()
    {
        using var level = new PleaseHurry();
        level.Open();
        var talk = level.Find<CutsceneDialogue>();
        // Each press of the back key may use up just one line: the talk is still running at the
        // start of every round and ends with the last press.
        foreach (string line in talk.dialogueList[0].texts)
        {
            level.Do("wait #talk/t-text; wait 0.6");
            Assert.Equal((true, line), (talk.started, level.The<LocalizeText>("#talk/t-text").LocalizationKey));
            level.Do("key back; wait 0.1");
        }
        Assert.False(talk.started);

        level.Do(() => talk.PlayDialogue(1));
        level.Do("wait 0.6; tap #talk/close; wait 0.1"); // It has taken the place of "skip".
        Assert.False(talk.started);
    }

    [Fact]
    public void A_thing_that_is_let_go_over_a_bubble_is_for_what_lies_behind_it()
    {
        using var level = new PleaseHurry();
        level.ComeBack(1, ["isFirstTextShown"]);
        level.Give(6);
        // The bubble is laid right over the door, so the key is let go above both. The remark must
        // be the door's, and the bubble must still be there.
        level.Thing("#bubble-hello").At = level.Thing("#door-waits").At;
        level.Do(() => level.Find<ChatBoxDialogue>().PlayDialogue(0));
        level.Do("wait #bubble-hello; wait 0.5; drag \"#inventory/Small key\" #bubble-hello; wait 0.2; see #bubble-hello");
        Assert.Equal("L396_Other_Lock", level.Remark);
    }

    sealed class AnyLevel(int number) : RealLevel(number);

    [Theory] // where somebody speaks at the sight of a close-up, and never again
    [InlineData(400, 1, 8, "isFirstCutscenePlayed")]
    [InlineData(403, 1, 12, "CarTextCompleted")]
    public void Who_leaves_a_close_up_hears_to_its_end_what_is_said_at_its_sight(int number, int place, int closeUp, string begun)
    {
        using var level = new AnyLevel(number);
        level.ComeBack(place, [begun]);
        level.Do("wait 10");
        level.LookAt(place, closeUp);
        // Exactly one talk may be running here, otherwise Single throws. Its lines are noted
        // before the close-up is left, to be compared with what is heard afterwards.
        var talk = level.Stage.Find.All<ChatBoxDialogue>(hiddenToo: true).Single(talk => talk.started);
        var said = talk.dialogueList[talk.currentCount];
        level.Do("key back; wait 0.5");
        Assert.False(level.Hub.IsInZoomShot);
        List<string> heard = [];
        // The line is looked at every 0.2 seconds and noted only when it differs from the last
        // one, so a line that stays for two seconds counts once.
        while (talk.started)
        {
            Assert.True(said.chatBoxPanel.ShownInScene);
            if (said.Dialog.LocalizationKey != heard.LastOrDefault()) heard.Add(said.Dialog.LocalizationKey);
            level.Do("wait 0.2");
        }
        Assert.Equal(said.texts, heard);
    }

    [Theory]
    [InlineData(407, 3, "ShowStartTask", 1, 25, 12, "", "conversationlastEnd")]
    [InlineData(413, 1, "isTaskShowned", 18, 0, 0, "CharTxtCall", "CharTxtEnd")]
    public void A_talk_that_the_story_needs_comes_after_the_one_that_runs(int number, int place, string begun, int running, int steps, int step, string call, string end)
    {
        // The second talk is called by a step of the script if call has a name, otherwise by an
        // animation step, as in level 407 with step 12 of animation 25. Two seconds later the
        // first talk must still run and the end of the second must not be saved; then the level
        // plays on until it is.
        using var level = new AnyLevel(number);
        level.ComeBack(place, [begun]);
        level.Do("wait 10");
        var talk = level.Find<ChatBoxDialogue>();
        level.Do(() => talk.PlayDialogue(running));
        if (call != "") level.Tell(call);
        else level.Do(() => level.Hub.AnimationManager.PlayAnimation(steps, step, true));
        level.Do("wait 2");
        Assert.Equal((true, running, false), (talk.started, talk.currentCount, RealLevel.IsSaved(end)));
        level.Stage.PlayUntil(() => RealLevel.IsSaved(end));
    }
}
