/*
 * Lets a TypeWriterTextManager type a three-letter word and checks the label between the steps.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

public sealed class TypeWriterTests
{
    [Fact]
    public void A_text_is_typed_letter_by_letter_without_moving_those_that_stand()
    {
        using var level = new LevelScene();
        var paper = new SceneObject(level.Hub.Object.Scene, "paper") { Size = new Vec(300, 40) };
        var label = new Label();
        paper.Add(label);
        var writer = new TypeWriterTextManager { TextValue = "née", Text = label };
        bool over = false;
        writer.OnCompleted.Add(() => over = true);
        paper.Add(writer);

        level.Play(0.25f);
        // The letter still to come is there but fully transparent, so the text already has its
        // final size and nothing shifts.
        Assert.Equal("né<color=#00000000>e", label.Text);
        var size = label.TextSize;
        level.Play(0.1f);
        // After 0.35 seconds the word is complete, but its end is announced only later.
        Assert.Equal(("née", size, false), (label.Text, label.TextSize, over));
        level.Play(0.2f);
        Assert.True(over);
    }
}
