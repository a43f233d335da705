using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>Scenes that use whatever the engine can draw, beside the pictures of them that somebody has looked at and found right.</summary>
public class PictureTests
{
    /// <summary>The scene, its picture, and what is done before it is taken.</summary>
    [Theory]
    [InlineData("Drawing", "drawing", "")]
    [InlineData("Pictures", "pictures", "wait 1")]
    [InlineData("Texts", "texts", "wait 0.1")]
    [InlineData("Movement", "movement", "wait 0.6")]
    [InlineData("Movement", "movement-later", "wait 1.3")]
    [InlineData("Widgets", "widgets", "press #pressed; wait 0.2")]
    [InlineData("Widgets", "widgets-used", "tap #tick; tap #untick; tap #switch; tap #tab-2; drag #volume-knob 340,300; swipe #view 0,70; swipe #strip -50,0; wait 2; tap #choice; press #lamp")]
    [InlineData("Widgets", "widgets-open", "swipe #strip -50,0; wheel #view -1; tap #choice; wait 0.2")]
    [InlineData("Widgets", "widgets-written", """
        tap #choice; tap #list/entry; swipe #thumb 0,-40; tap #secret; type "Open sesame"; tap #letter; type "Dear Zeza,"; key Enter; type "the key lies where the cat sleeps.";
        tap #field; type Ada; tap #long; type "What is longer than its field moves on"; key SelectAll; move #hovered; wait 0.1
        """)]
    public void A_scene_looks_as_it_did_when_it_was_found_right(string scene, string picture, string steps)
    {
        using var test = new TestStage();
        Drawing.CacheFolder = null; // Everything is drawn anew.
        test.Stage.Content.AddFolder(Known.Folder);
        test.Open(scene);
        var player = new Headless(test.Stage);
        new Steps(player).Do(steps);

        using var shot = player.Shoot(Known.Width, Known.Height);
        Known.Expect(picture, shot);
    }
}
