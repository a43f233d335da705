using Zeza.Engine;

namespace Zeza.Tests;

public class PointerTests
{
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
        public void OnPressLost(PointerEvent e) => Note("lost");
        public void OnRelease(PointerEvent e) => Note("released");
    }

    sealed class Held : Listener, IHoldable
    {
        public void OnHold(PointerEvent e) => Note($"held at {e.World}");
    }

    sealed class Pulled : Listener, IDraggable
    {
        public void OnDragBegin(PointerEvent e) => Note("drag begins");
        public void OnDrag(PointerEvent e)
        {
            Note("dragged");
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

    static SceneObject Plate(Scene scene, string name, float x = 0, float y = 0, float size = 100, SceneObject? parent = null)
    {
        var thing = new SceneObject(scene, name, parent) { At = new(x, y), Size = new(size, size) };
        thing.Add<Picture>();
        return thing;
    }

    /// <summary>Each scene is played with one gesture: "down x y", "to x y", "up", "cancel", "wait", a frame each.</summary>
    public static TheoryData<string, Action<Scene>, string, string> Scenes => new()
    {
        {
            "the topmost thing gets the tap", scene =>
            {
                Plate(scene, "back").Add<Tapped>();
                Plate(scene, "front").Add<Tapped>();
            },
            "down 0 0, up", "front clicked"
        },
        {
            "a higher order lies in front", scene =>
            {
                var back = Plate(scene, "back");
                back.Add<Tapped>();
                back.Order = 5;
                Plate(scene, "front").Add<Tapped>();
            },
            "down 0 0, up", "back clicked"
        },
        {
            "a picture that nobody listens to hides what lies behind it, glass does not", scene =>
            {
                Plate(scene, "left", -200).Add<Tapped>();
                Plate(scene, "right", 200).Add<Tapped>();
                Plate(scene, "curtain", -200);
                Plate(scene, "glass", 200).Get<Picture>()!.Colour = new Colour(1, 1, 1, 0.3f);
            },
            "down -200 0, up, down 200 0, up", "right clicked"
        },
        {
            "a blocker swallows presses on widgets and colliders, not on what lies over it", scene =>
            {
                Plate(scene, "button").Add<Tapped>();
                var box = new SceneObject(scene, "box") { At = new(200, 0), Size = new(100, 100) };
                box.Add<Pressed>();
                box.Add<BoxCollider>();
                new SceneObject(scene, "blocker").Add<Blocker>();
                Plate(scene, "close", 0, 200).Add<Tapped>();
            },
            "down 0 0, up, down 200 0, up, down 0 200, up", "close clicked"
        },
        {
            "a tap on a tile goes to the tile, the drag to what it lies in", scene =>
            {
                var list = Plate(scene, "list", size: 300);
                list.Add<Pulled>();
                Plate(scene, "tile", parent: list).Add<Tapped>();
                list.Children[0].Add<Pressed>();
            },
            "down 0 0, up, down 0 0, to 3 0, to 30 0, to 0 0, up",
            "tile pressed, tile released, tile clicked, tile pressed, tile lost, list drag begins, list dragged, list dragged, tile released, list drag ends"
        },
        {
            "a click may wander, as long as it ends on the same thing", scene =>
            {
                Plate(scene, "button").Add<Tapped>();
                Plate(scene, "other", 200).Add<Tapped>();
            },
            "down -40 0, to 300 300, to 40 0, up, down 0 0, to 200 0, up", "button clicked"
        },
        {
            "the drop comes before the end of the drag, and the dragged thing takes no hits", scene =>
            {
                Plate(scene, "lock", 300).Add<Target>();
                Plate(scene, "key").Add<Pulled>();
            },
            "down 0 0, to 300 0, up", "key drag begins, key dragged, lock gets key, key drag ends"
        },
        {
            "a touch that the system takes for itself is no tap and no drop", scene =>
            {
                Plate(scene, "lock", 300).Add<Target>();
                Plate(scene, "key").Add<Pulled>();
                var button = Plate(scene, "button", -300);
                button.Add<Tapped>();
                button.Add<Pressed>();
            },
            "down 0 0, to 300 0, cancel, down -300 0, cancel", "key drag begins, key dragged, key drag ends, button pressed, button released"
        },
        {
            "what is held hears of it in each frame, also when the pointer rests or has gone elsewhere", scene =>
            {
                var box = new SceneObject(scene, "box") { Size = new(100, 100) };
                box.Add<BoxCollider>();
                box.Add<Held>();
            },
            "down 0 0, wait, to 640 0, up", "box held at 0,0, box held at 10,0"
        },
        {
            "the release reaches what was pressed, wherever the pointer is, but nothing hidden", scene =>
            {
                Plate(scene, "a").Add<Pressed>();
                var b = Plate(scene, "b", 200);
                b.Add<Pressed>();
                b.Add<Tapped>();
                b.Add<HideWhenPressed>();
            },
            "down 0 0, to 0 300, up, down 200 0, up", "a pressed, a released, b pressed"
        },
        {
            "enter and leave, also when a thing goes away under the pointer", scene =>
            {
                Plate(scene, "a").Add<Hovered>();
                Plate(scene, "b", 200).Add<Hovered>();
                Plate(scene, "c", 400).Add<HideWhenPressed>();
                Plate(scene, "d", 400).Add<Hovered>();
                scene.Roots[^1].ToBack();
            },
            "to 0 0, to 200 0, to 400 0, down 400 0, wait", "a entered, a left, b entered, b left, d entered"
        },
        {
            "whoever holds the thing under the pointer is entered too, and not left for another thing in it", scene =>
            {
                var view = Plate(scene, "view", size: 600);
                view.Add<Hovered>();
                Plate(scene, "a", -100, parent: view).Add<Hovered>();
                Plate(scene, "b", 100, parent: view).Add<Hovered>();
            },
            "to -100 0, to 100 0, to 600 0", "a entered, view entered, a left, b entered, b left, view left"
        },
        {
            "small things can be touched a little beside them, unless something else answers there", scene =>
            {
                Plate(scene, "table", size: 700);
                Plate(scene, "coin", size: 20).Add<Tapped>();
                Plate(scene, "neighbour", 28, size: 20).Add<Tapped>();
            },
            "down -20 0, up, down 19 0, up, down 0 25, up", "coin clicked, neighbour clicked"
        },
        {
            "where a collider is switched off, its picture doesn't answer either", scene =>
            {
                var tile = new SceneObject(scene, "tile") { Size = new(100, 100) };
                tile.Add<Pressed>();
                tile.Add<BoxCollider>().On = false;
                Plate(scene, "face", parent: tile);
            },
            "down 0 0, up", ""
        },
    };

    sealed class HideWhenPressed : Component, IPressable
    {
        public void OnPress(PointerEvent e) => Object.Hide();
    }

    [Theory, MemberData(nameof(Scenes))]
    public void Events_reach_the_right_object(string rule, Action<Scene> make, string gesture, string expected)
    {
        using var test = new TestStage();
        test.Open(make);
        Diary.Clear();
        var pointer = test.Stage.Pointer;
        var at = Vec.Zero;
        foreach (string step in gesture.Split(", "))
        {
            if (step.Split(' ') is [_, var x, var y]) at = new Vec(float.Parse(x), float.Parse(y));
            if (step.StartsWith("down")) pointer.Press(at);
            if (step.StartsWith("to")) pointer.Move(at);
            if (step == "up") pointer.Release(at);
            if (step == "cancel") pointer.Cancel(at);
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

        Assert.Equal((false, false, false), Ask(() => pointer.Press(Vec.Zero)));
        Assert.Equal((false, false, false), Ask(() => pointer.Release(Vec.Zero)));
        blocker.Hide();
        Assert.Equal((true, true, false), Ask(() => pointer.Press(new(64, 0))));
        Assert.Equal(new Vec(1, 0), pointer.World);
        Assert.Equal((false, true, false), Ask(() => { }));
        Assert.Equal((false, false, true), Ask(() => pointer.Release(Vec.Zero)));
        Assert.Equal((false, false, false), Ask(() => { }));
    }

    [Fact]
    public void A_drawn_layer_is_touched_where_it_can_be_seen_and_light_never()
    {
        using var test = new TestStage();
        string file = Path.Combine(test.DataFolder, "scene.svg");
        File.WriteAllText(file, """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1280 720">
            <g id="moon"><circle cx="640" cy="360" r="200" fill="#ffffff"/></g>
            <g id="light"><ellipse cx="640" cy="360" rx="400" ry="400" fill="glow #ffffff"/></g>
            </svg>
            """);
        test.Open(scene =>
        {
            var drawing = Drawing.Load(file);
            var images = test.Stage.Images.Of(drawing);
            foreach (var layer in drawing.Layers)
            {
                var thing = new SceneObject(scene, layer.Id);
                thing.Add<Picture>().Image = images[layer];
                thing.Get<Picture>()!.UseNativeSize();
                if (layer.Id == "moon") thing.Add<Tapped>();
            }
        });
        Diary.Clear();
        foreach (var at in new Vec[] { new(0, 0), new(180, 180), new(130, 130) })
        {
            test.Stage.Pointer.Press(at);
            test.Stage.Pointer.Release(at);
            test.Stage.Frame();
            Diary.Add("-");
        }
        Assert.Equal(["moon clicked", "-", "-", "moon clicked", "-"], Diary);
    }

    [Fact]
    public void However_a_picture_lies_it_is_touched_where_it_is_drawn()
    {
        using var test = new TestStage();
        string file = Path.Combine(test.DataFolder, "signs.svg");
        File.WriteAllText(file, """
            <svg xmlns="http://www.w3.org/2000/svg"><symbol id="flag" viewBox="0 0 100 80">
            <path d="M0 0H100V30H20V80H0Z" fill="#ffffff" ink="0" rim="0"/><ellipse cx="130" cy="40" rx="25" ry="10" fill="shadow"/></symbol></svg>
            """);
        var flag = test.Open(scene => new SceneObject(scene, "flag").Add<Picture>().Image = test.Stage.Images.Load($"{file}#flag")).Roots[0];
        foreach (var (size, pivot, turn) in new[] { (new Vec(100, 80), new Vec(0.5f, 0.5f), 0), (new Vec(400, 200), new Vec(0, 1), 30), (new Vec(150, 500), new Vec(0.8f, 0.3f), -100) })
        {
            (flag.Size, flag.Pivot, flag.Turn) = (size, pivot, turn);
            test.Stage.Frame();
            using var shot = new Headless(test.Stage).Shoot();
            using var pixels = shot.PeekPixels();
            int seen = 0, wrong = 0;
            for (int x = -597; x < 600; x += 10) // Never just on an edge.
                for (int y = -347; y < 350; y += 10)
                {
                    bool drawn = pixels.GetPixelColor(640 + x, 360 - y).Red > 127;
                    if (drawn) seen++;
                    if (drawn != test.Stage.Pointer.Under(new Vec(x, y)) is not null) wrong++;
                }
            Assert.True(seen > 20 && wrong <= seen / 15, $"turned by {turn}: {wrong} of {seen} points");
        }
    }
}
