/*
 * Exercises small scene components one at a time: a fading text, a cat shown on one page only,
 * things that shake when tapped, collected graffiti and a question with two answers. Every test
 * builds its things in its own SmallLevel, sets the component's fields and moves time on with
 * level.Play. It then reads alpha, place, text or visibility. Where clicks follow, a short Play
 * comes first, so that the components have had their first frames.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

public sealed class EffectTests : IDisposable
{
    readonly SmallLevel level = new();

    public void Dispose() => level.Dispose();

    [Fact]
    public void A_text_fades_in_and_out_and_gives_way_to_the_next_one()
    {
        var thing = level.Thing("text");
        var texts = level.Thing("texts", shown: true).Add<AlphaTextManager>();
        (texts.AlphaTextObject, texts.TextCanvasGroup) = (thing, thing.Add<Group>());
        var label = thing.Add<Label>();
        texts.AlphaText = thing.Add<LocalizeText>();
        (texts.Duration, texts.ShowHideTime) = (0.5f, 1);

        texts.ShowAlphaText("How dusty.");
        // Half of the 0.5 s fade, hence an alpha of 0.5.
        level.Play(0.25f);
        Assert.Equal(0.5f, thing.Alpha, 0.05f);
        Assert.Equal("How dusty.", label.Text);
        // A text is still on show, so this call is dropped; ShowAlphaText below replaces the text
        // instead, at full alpha and without fading in anew.
        texts.ShowAlphaTextOnce("Dust again.");
        Assert.Equal("How dusty.", label.Text);

        texts.ShowAlphaText("A cat!");
        Assert.Equal(("A cat!", 1), (label.Text, thing.Alpha));
        // The text stands for 2.4 s, a tenth of it for each letter of "A cat!". At 2.3 s it is
        // still full, at 2.65 s halfway through its fade, and at 3.05 s gone.
        level.Play(2 + 4 / 10f - 0.1f); // four letters
        Assert.Equal(1, thing.Alpha);
        level.Play(0.35f);
        Assert.Equal(0.5f, thing.Alpha, 0.05f);
        level.Play(0.4f);
        Assert.NoneTrue(thing.Shown, texts.IsShowingText);
    }

    [Fact]
    public void The_cat_is_only_seen_on_the_page_in_front()
    {
        SceneObject[] cats = [.. new[] { "cellar", "settings", "question" }.Select(place => level.Thing(place))];
        foreach (var cat in cats) cat.Add<OneCat>();
        // Visibility alone isn't enough: a cat may be shown and yet be made transparent by one in
        // front of it.
        string Seen() => string.Join(' ', cats.Where(cat => cat.Shown && cat.Alpha > 0).Select(cat => cat.Name));

        foreach (var cat in cats)
        {
            cat.Show();
            Assert.Equal(cat.Name, Seen());
        }
        cats[1].Hide();
        Assert.Equal("question", Seen());
        // Coming back last doesn't bring a cat to the front; the question still covers the
        // settings.
        cats[1].Show();
        Assert.Equal("question", Seen());
        cats[2].Hide();
        cats[1].Hide();
        Assert.Equal("cellar", Seen());
    }

    [Theory, InlineData(InteractionType.DoShakeRotation), InlineData(InteractionType.DoShakeScale), InlineData(InteractionType.DoShakePosition), InlineData(InteractionType.DoPunchScale)]
    public void A_thing_answers_a_tap_once_and_comes_to_rest_where_it_was(InteractionType type)
    {
        var thing = level.Thing("clock", shown: true);
        // A place other than zero, so that an effect which ends at the origin instead of its start
        // is noticed.
        thing.At = new Vec(10, 20);
        var effect = thing.Add<ObjectClickEffects>();
        (effect.objectTriggerButton, effect.objectInteractionType, effect.canAnimate) = (thing.Add<Button>(), type, true);
        (effect.animationDuration, effect.endVectorValue) = (0.5f, new Vec(5, 5));
        level.Play(0.1f);

        thing.Get<Button>()!.Click();
        level.Play(0.1f);
        // Comparing all three together lets one check serve each type: a shake of the rotation
        // changes only Turn, for example, and still makes the tuples differ.
        Assert.NotEqual((new Vec(10, 20), Vec.One, 0f), (thing.At, thing.Scale, thing.Turn));
        // An effect is running, so a second one is refused with null and can't take a shifted
        // state for the place of rest.
        Assert.Null(effect.DoPunchScale());
        // 0.6 s since the click, beyond the 0.5 s of the effect.
        level.Play(0.5f);
        Assert.Equal((new Vec(10, 20), Vec.One, 0f), (thing.At, thing.Scale, thing.Turn));
        Assert.False(effect.isAnimating);
    }

    [Fact]
    public void Graffiti_stay_collected()
    {
        var found = Begin();
        found.OnClickGraffiti(1);
        found.SaveGraffitiData(1);
        Assert.Equal([1], SaveManager.LevelData.graffitiCollected);

        // Loads the level data again, so the second manager can know of graffiti 1 only through
        // what was saved.
        SaveManager.LoadLevelData(level.Hub.GetFolderName(), level.Hub.CurrentLevelName);
        found = Begin();
        Assert.Equal([true, false], found.Graffiti.Select(g => g.Object.Shown));
        found.OnClickGraffiti(0);
        // Counts the one from the save as well as the one just clicked.
        Assert.Equal("2", found.CollectText.Text);
        level.Play(2);
        Assert.Equal(165, found.GraffitiPanel.At.X);
        level.Play(3);
        Assert.False(found.GraffitiCollectCanvas.Shown);

        GraffitiManager Begin()
        {
            var manager = level.Thing("graffiti", shown: true).Add<GraffitiManager>();
            manager.BaseLevelManager = level.Hub;
            manager.Graffiti = [level.Thing("cat", shown: true).Add<Button>(), level.Thing("mouse", shown: true).Add<Button>()];
            (manager.GraffitiCollectCanvas, manager.GraffitiPanel) = (level.Thing("canvas"), level.Thing("panel"));
            manager.CollectText = manager.GraffitiPanel.Add<Label>();
            level.Play(0.1f);
            return manager;
        }
    }

    [Fact]
    public void A_question_takes_one_answer_each_time_it_is_asked()
    {
        var heard = new List<string>();
        var question = level.Thing("question", shown: true).Add<DynamicGameplayManager>();
        question.DynamicGameplayPopUp = level.Thing("pop-up");
        (question.OptionAButton, question.OptionBButton) = (level.Thing("a", shown: true).Add<Button>(), level.Thing("b", shown: true).Add<Button>());
        question.OnOptionA.Add(() => heard.Add("A"));
        question.OnOptionB.Add(() => heard.Add("B"));
        level.Play(0.1f);
        for (int i = 0; i < 2; i++)
        {
            question.ShowDynamicGameplayPopUp();
            question.OptionBButton.Click();
            // Comes after B in the same round and must not be heard. The second round shows that
            // the buttons accept an answer again.
            question.OptionAButton.Click();
            level.Play(0.6f);
            Assert.False(question.DynamicGameplayPopUp.Shown);
        }
        Assert.Equal(["B", "B"], heard);

        // The handler opens the pop-up from inside the answer. The closing of the first question
        // must then not hide the second or leave its buttons locked.
        question.OnOptionA.Add(question.ShowDynamicGameplayPopUp); // the next question
        question.ShowDynamicGameplayPopUp();
        question.OptionAButton.Click();
        level.Play(0.6f);
        Assert.AllTrue(question.DynamicGameplayPopUp.Shown, question.OptionAButton.Interactable);
    }
}
