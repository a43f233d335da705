/*
 * Checks what a collider's neighbours on the same object hear when scripts move other colliders
 * about, with no Body in the scene. Gate records trigger and contact events in its own Diary, and
 * the tests place, hide or destroy a second object and run frames. Events come with the frame
 * after a change, so the order of change, frame and reading matters.
 */
using Zeza.Engine;

namespace Zeza.Tests;

public class TriggerTests
{
    sealed class Gate : Component, ITriggered, IKnocked
    {
        public List<string> Diary = [];
        public void OnTriggerEnter(Collider other) => Diary.Add($"{other.Object.Name} in");
        public void OnTriggerStay(Collider other) => Diary.Add($"{other.Object.Name} stays");
        /// <summary>
        /// Tells whoever was hidden or destroyed from whoever moved away.
        /// </summary>
        public void OnTriggerLeave(Collider other, bool hidden) => Diary.Add($"{other.Object.Name} {(hidden ? "hidden" : "out")}");
        public void OnContact(Contact contact) => Diary.Add($"{contact.Other.Object.Name} knocks");
        public void OnContactEnd(Collider other) => Diary.Add($"{other.Object.Name} parts");
    }

    [Fact]
    public void A_gate_hears_who_comes_stays_and_goes()
    {
        using var test = new TestStage();
        Gate gate = null!;
        SceneObject token = null!;
        test.Open(scene =>
        {
            var thing = new SceneObject(scene, "gate") { Size = new(64, 64) };
            gate = thing.Add<Gate>();
            thing.Add<BoxCollider>().Trigger = true;
            token = new SceneObject(scene, "token") { Size = new(32, 32), WorldAt = new(3, 0) };
            token.Add<CircleCollider>();
        });

        string After(Action act)
        {
            act();
            test.Stage.Frame();
            // Reads and empties the diary, so that an answer holds the events of one frame.
            string heard = string.Join(", ", gate.Diary);
            gate.Diary.Clear();
            return heard;
        }

        Assert.Equal("", After(() => { }));
        // The gate reaches to 0.5 and the token has a radius of 0.25, so at 0.5 they overlap by
        // that much; at 3 they are far apart.
        Assert.Equal("token in", After(() => token.WorldAt = new(0.5f, 0)));
        Assert.Equal("token stays", After(() => { }));
        Assert.Equal("token out", After(() => token.WorldAt = new(3, 0)));
        // Brings the token back for the next case; what is heard here doesn't matter.
        After(() => token.WorldAt = new(0, 0));
        Assert.Equal("token hidden", After(token.Hide));
        Assert.Equal("token in", After(token.Show));
        // By the time of the frame the token is visible and far away, yet it counts as hidden: the
        // hiding itself is remembered, not just the state that the frame finds.
        Assert.Equal("token hidden", After(() => { token.Hide(); token.WorldAt = new(3, 0); token.Show(); }));
        After(() => token.WorldAt = new(0, 0));
        // The token lies in the gate, but halted time brings no "stays". Time has to run again
        // before the destruction below is checked.
        Assert.Equal("", After(() => test.Stage.Time.Scale = 0));
        Assert.Equal("token hidden", After(() => { test.Stage.Time.Scale = 1; token.Destroy(); }));
    }

    [Fact]
    public void Solid_things_that_scripts_push_together_knock()
    {
        using var test = new TestStage();
        Gate slot = null!;
        SceneObject piece = null!;
        test.Open(scene =>
        {
            var thing = new SceneObject(scene, "slot") { Size = new(64, 64) };
            slot = thing.Add<Gate>();
            // Not a trigger, so the same Gate hears OnContact and OnContactEnd here.
            thing.Add<BoxCollider>();
            piece = new SceneObject(scene, "piece") { Size = new(64, 64), WorldAt = new(3, 0) };
            piece.Add<BoxCollider>();
        });
        test.Stage.Frame();
        piece.WorldAt = new(0.5f, 0);
        test.Stage.Frame();
        // A second frame in the same place: a lasting contact is told once, unlike a stay in a
        // trigger.
        test.Stage.Frame();
        piece.WorldAt = new(3, 0);
        test.Stage.Frame();
        Assert.Equal(["piece knocks", "piece parts"], slot.Diary);
    }
}
