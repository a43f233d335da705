using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

public sealed class CutsceneTests : IDisposable
{
    readonly LevelScene level = new();
    readonly BaseCutsceneManager story = new()
    {
        CharacterTexts = ["Pell", "Ida"],
        CloseButton = null,
        OrderID =
        [
            new() { OrderOfValueToPlay = [0, 1, 0] },
            new() { OrderOfValueToPlay = [1, 0], StartingSave = "begun", EndingSave = "over" },
            new(),
        ],
    };
    readonly List<string> over = [];

    public CutsceneTests()
    {
        var scene = level.Hub.Object.Scene;
        SceneObject Thing(string name) => new(scene, name);
        T On<T>(string name, T component) where T : Component
        {
            Thing(name).Add(component);
            return component;
        }

        story.CharactersImage = [Thing("pell"), Thing("ida")];
        story.DialoguePanel = Thing("panel");
        story.DialoguePanel.Hide();
        story.CloseButton = On("skip", new Button());
        story.CharName = On("name", new LocalizeText { TextUI = On("name label", new Label()) });
        story.Dialog = On("line", new LocalizeText { TextUI = On("line label", new Label()) });
        story.AudioManager = On("voices", new AudioManager { audioSource = On("source", new SoundSource()) });
        story.AudioManager.AudioClips = [.. Enumerable.Range(0, 5).Select(i => Clip.Made($"line {i}", 1, () => []))];
        story.CutsceneBlockCanvas = [Thing("cut-scene")];
        story.CutsceneAnimator = [story.CutsceneBlockCanvas[0].Add<Animator>()];
        for (int i = 0; i < 3; i++)
        {
            int number = i;
            story.OrderID[i].OnComplete.Add(() => over.Add($"{number}"));
        }
        Thing("story").Add(story);
        level.Play(0.05f);
    }

    public void Dispose() => level.Dispose();

    (string Who, string What) Spoken => (story.CharName.TextUI!.Text, story.Dialog.TextUI!.Text);

    [Fact]
    public void Lines_follow_each_other_at_the_pace_of_their_voices()
    {
        story.PlayDialogInTheCutsceneNew(1);
        Assert.Equal((("Ida", "Zeza_L311_Dia_3"), 0f), (Spoken, story.CutsceneAnimator[0].Speed));
        Assert.False(story.CloseButton!.Object.Shown);
        level.Play(1.05f);
        Assert.Equal(("Pell", "Zeza_L311_Dia_4"), Spoken);
        Assert.Equal([true, false], story.CharactersImage.Select(picture => picture.Shown));
        Assert.True(story.CloseButton.Object.Shown);
        level.Play(1.05f);
        Assert.Equal(("1", 1f, false, 5), (string.Join(" ", over), story.CutsceneAnimator[0].Speed, story.DialoguePanel.Shown, story.CurrentCount));
        Assert.DoesNotContain(story.CharactersImage, picture => picture.Shown);
        Assert.Equal(["over"], SaveManager.LevelData.customSave); // in a cut-scene only the end is kept
    }

    [Fact]
    public void A_skip_ends_the_dialogue_but_leaves_the_count_of_lines()
    {
        story.PlayDialogueNew(1);
        story.SkipDialogIntheConversation();
        level.Play(3);
        Assert.Equal(("1", 3, false), (string.Join(" ", over), story.CurrentCount, story.DialoguePanel.Shown));
        Assert.Equal(["begun", "over"], SaveManager.LevelData.customSave);

        story.PlayDialogueNew(2); // has no lines
        Assert.Equal(("1 2", 5, false), (string.Join(" ", over), story.CurrentCount, story.DialoguePanel.Shown));
    }
}
