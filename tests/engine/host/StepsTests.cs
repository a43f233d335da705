/*
 * Plays scripts of steps against a small scene and checks their effect or the message of the step
 * that fails. Open builds the scene anew for each test and hands it to Steps through a Headless
 * player. The things react through ordinary components, so a step counts only if its input really
 * reaches them.
 */
using Zeza.Engine;

namespace Zeza.Tests;

public class StepsTests
{
    sealed class Draggable : Component, IDraggable
    {
        public void OnDrag(PointerEvent e) => Object.CanvasAt = e.At;
    }

    sealed class Lock : Component, IDropTarget
    {
        public void OnDrop(PointerEvent e) => Object.Hide();
    }

    static SceneObject Thing(Scene scene, string id, float x, SceneObject? parent = null)
    {
        var thing = new SceneObject(scene, id, parent) { Id = id, At = new Vec(x, 0), Size = new Vec(100, 100) };
        thing.Add<Picture>();
        return thing;
    }

    static Steps Open(TestStage test)
    {
        test.Open(s =>
        {
            var door = Thing(s, "door", -300);
            door.Add<Button>().OnClick.Add(door.Hide);
            Thing(s, "key", 0).Add<Draggable>();
            Thing(s, "lock", 300).Add<Lock>();
            // All but a corner of the chest lies under the rug.
            var chest = Thing(s, "chest", -100);
            chest.At = new Vec(-100, 250);
            chest.Add<Button>().OnClick.Add(() => chest.Get<Label>()!.Text = "open");
            chest.Add<Label>().Text = "shut";
            // The rug covers x from -135 to -35 and y from 185 to 285, and so the middle of the
            // chest at (-100, 250). Only strips 15 wide stay free at two edges, and "tap chest"
            // must find one.
            Thing(s, "rug", -85).At = new Vec(-85, 235);
            Thing(s, "cellar", 0).Hide();
            // The part lies two levels below the slot, so "#slot/part" has to look beyond direct
            // children.
            Thing(s, "part", 0, Thing(s, "inside", 0, Thing(s, "slot", 500)));
        });
        return new Steps(new Headless(test.Stage));
    }

    [Fact]
    public void A_script_plays_by_name_and_tells_what_it_sees()
    {
        using var test = new TestStage();
        Open(test).Do("""
            // The whole game in four lines.
            tap door; hidden door; see key
            drag key lock; hidden lock
            text chest "shut"; tap chest; text chest "open"
            see #slot/part; hidden cellar; wait 0.5; show cellar; wait cellar
            """);
        // The script's "wait 0.5" must pass in the stage's own time.
        Assert.True(test.Stage.Time.RealNow > 0.5);
    }

    [Fact]
    public void One_thing_is_waited_for_until_it_lies_on_another()
    {
        using var test = new TestStage();
        // The key follows the pointer while it is pressed, so moving to the door carries it from 0
        // to -300, where key@door holds.
        Open(test).Do("press key; move door; wait key@door; release door");
    }

    [Fact]
    public void An_answer_is_given_only_to_what_asks()
    {
        using var test = new TestStage();
        // The cellar is hidden, so the first answer leaves the chest shut; the key can be seen, so
        // the second one taps the chest.
        Open(test).Do("answer cellar chest; text chest shut; answer key chest; text chest open");
    }

    /// <summary>Is somewhere else in each frame.</summary>
    sealed class Moth : Component, IPressable
    {
        public bool Caught { get; private set; }

        public void OnPress(PointerEvent e) => Caught = true;

        /// <summary>
        /// It jumps between x = 200 and x = -200, so a place looked up in one frame is wrong in the
        /// next.
        /// </summary>
        protected override void OnFrame() => Object.At = new Vec(-Object.At.X, Object.At.Y);
    }

    [Fact]
    public void An_answer_meets_what_never_rests()
    {
        using var test = new TestStage();
        Moth moth = null!;
        test.Open(s => moth = Thing(s, "moth", 200).Add<Moth>());
        new Steps(new Headless(test.Stage)).Do("answer moth moth");
        Assert.True(moth.Caught);
    }

    [Theory]
    [InlineData("tap cellar", "'cellar' is hidden")]
    [InlineData("see door\nhidden door", "line 2, hidden door: it can be seen")]
    [InlineData("tap stairs", "nothing called 'stairs'")]
    [InlineData("wait key@door", "it doesn't lie there")]
    [InlineData("text chest \"open\"", "the text is \"shut\"")]
    [InlineData("text chest \"open", "a quote is missing")]
    [InlineData("drag key", "expected drag THING|PLACE THING|PLACE")]
    [InlineData("jump door", "there is no step 'jump'")]
    public void A_step_that_fails_says_why(string script, string why)
    {
        using var test = new TestStage();
        // Throws takes exactly this type, so mistakes in the script's wording and steps that fail
        // in play must both arrive as StepException.
        Assert.Contains(why, Assert.Throws<StepException>(() => Open(test).Do(script)).Message);
    }
}
