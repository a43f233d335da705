/*
 * Plays written gestures on small scenes and checks which objects hear of them, and in what order.
 * Plate and the listener components build the scenes; the listeners write to one static Diary,
 * which a test clears once its scene is open. The theory takes its rows from Taps, Drags and
 * Hovers, runs a frame after each step and compares the joined diary. A separate test reads the
 * pointer's state frame by frame, as a polling script would.
 */
using Zeza.Engine;

namespace Zeza.Tests;

public partial class PointerTests
{
    /// <summary>
    /// Shared by the tests of this class, which xUnit runs one after another. In a class of its own
    /// a test could run at the same time and mix its entries in.
    /// </summary>
    static readonly List<string> Diary = [];

    /// <summary>Writes every event it answers into the diary.</summary>
    abstract class Listener : Component
    {
        protected void Note(string what) => Diary.Add($"{Object.Name} {what}");
    }

    sealed class Tapped : Listener, IClickable
    {
        public void OnClick(PointerEvent e) => Note("clicked");
    }

    sealed class Pressed : Listener, IPressable, IReleasable
    {
        public void OnPress(PointerEvent e) => Note("pressed");
        /// <summary>
        /// A press can be lost and still be released later, as when a drag takes it over, so the
        /// two are noted apart.
        /// </summary>
        public void OnPressLost(PointerEvent e) => Note("lost");
        public void OnRelease(PointerEvent e) => Note("released");
    }

    sealed class Held : Listener, IHoldable
    {
        /// <summary>
        /// Notes world units, 64 canvas units to one: a pointer at 640 0 is held at 10,0.
        /// </summary>
        public void OnHold(PointerEvent e) => Note($"held at {e.World}");
    }

    sealed class Pulled : Listener, IDraggable
    {
        public void OnDragBegin(PointerEvent e) => Note("drag begins");
        public void OnDrag(PointerEvent e)
        {
            Note("dragged");
            // Keeps the dragged thing under the pointer, where it would be in the way of a drop
            // target if it took hits.
            Object.CanvasAt = e.At;
        }
        public void OnDragEnd(PointerEvent e) => Note("drag ends");
    }

    sealed class Target : Listener, IDropTarget
    {
        public void OnDrop(PointerEvent e) => Note($"gets {e.Dragged!.Name}");
    }

    sealed class Hovered : Listener, IHoverable
    {
        public void OnEnter(PointerEvent e) => Note("entered");
        public void OnLeave(PointerEvent e) => Note("left");
    }

    /// <summary>
    /// A square picture with its middle at x, y. It hides what lies behind it even without a
    /// listener; who answers depends on the components added later.
    /// </summary>
    static SceneObject Plate(Scene scene, string name, float x = 0, float y = 0, float size = 100, SceneObject? parent = null)
    {
        var thing = new SceneObject(scene, name, parent) { At = new(x, y), Size = new(size, size) };
        thing.Add<Picture>();
        return thing;
    }

    /// <summary>
    /// Writes nothing into the diary, so a scene can lose an object in mid-gesture without an extra
    /// entry.
    /// </summary>
    sealed class HideWhenPressed : Component, IPressable
    {
        public void OnPress(PointerEvent e) => Object.Hide();
    }

    /// <summary>Each scene is played with one gesture: "down x y", "to x y", "up", "cancel", "wait", a frame each.</summary>
    [Theory, MemberData(nameof(Taps)), MemberData(nameof(Drags)), MemberData(nameof(Hovers))]
    public void Events_reach_the_right_object(string rule, Action<Scene> make, string gesture, string expected)
    {
        using var test = new TestStage();
        test.Open(make);
        Diary.Clear();
        var pointer = test.Stage.Pointer;
        // Kept from step to step: "up" and "cancel" name no place and happen where the pointer was
        // last.
        var at = Vec.Zero;
        foreach (string step in gesture.Split(", "))
        {
            // Matches steps of three words, such as "down -40 0"; "up", "cancel" and "wait" have
            // one and leave the place as it is.
            if (step.Split(' ') is [_, var x, var y]) at = new Vec(float.Parse(x), float.Parse(y));
            if (step.StartsWith("down")) pointer.Press(at);
            if (step.StartsWith("to")) pointer.Move(at);
            if (step == "up") pointer.Release(at);
            if (step == "cancel") pointer.Cancel(at);
            // Runs after "wait" too, where it is all that happens; holds and hovers can change
            // without a new event.
            test.Stage.Frame();
        }
        Assert.True(string.Join(", ", Diary) == expected, $"{rule}:\n{string.Join(", ", Diary)}\n{expected}");
    }

    [Fact]
    public void Scripts_that_ask_each_frame_hear_no_press_behind_a_blocker()
    {
        using var test = new TestStage();
        SceneObject blocker = null!;
        test.Open(scene => (blocker = new SceneObject(scene, "blocker")).Add<Blocker>());
        var pointer = test.Stage.Pointer;

        (bool, bool, bool) Ask(Action act)
        {
            act();
            test.Stage.Frame();
            return (pointer.WentDown, pointer.Held, pointer.WentUp);
        }

        // While the blocker shows, neither the press nor its release is reported.
        Assert.Equal((false, false, false), Ask(() => pointer.Press(Vec.Zero)));
        Assert.Equal((false, false, false), Ask(() => pointer.Release(Vec.Zero)));
        blocker.Hide();
        // WentDown and WentUp last for one frame, Held from the press up to the release: true,
        // true, false, then false, true, false, then false, false, true.
        Assert.Equal((true, true, false), Ask(() => pointer.Press(new(64, 0))));
        Assert.Equal(new Vec(1, 0), pointer.World);
        Assert.Equal((false, true, false), Ask(() => { }));
        Assert.Equal((false, false, true), Ask(() => pointer.Release(Vec.Zero)));
        Assert.Equal((false, false, false), Ask(() => { }));
    }
}
