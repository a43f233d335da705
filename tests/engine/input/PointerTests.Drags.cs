/*
 * Supplies the rows for Events_reach_the_right_object: one table for presses that become drags,
 * holds or late releases, one for hovering. A row holds a rule, a function that builds the scene,
 * a gesture and the diary that has to come out. The listeners put on the objects write to the
 * shared Diary while the gesture is played. The entries are compared as one joined string, so
 * their order counts too.
 */
using Zeza.Engine;

namespace Zeza.Tests;

public partial class PointerTests
{
    /// <summary>What hears of a press that goes elsewhere, or lasts.</summary>
    public static TheoryData<string, Action<Scene>, string, string> Drags => new()
    {
        {
            "a tap on a tile goes to the tile, the drag to what it lies in", scene =>
            {
                var list = Plate(scene, "list", size: 300);
                // A move of 3 is still a tap, one of 30 starts the drag, and the tile loses its
                // press before the list begins. Coming back to 0 0 doesn't restore the click,
                // though the tile still hears the release.
                list.Add<Pulled>();
                Plate(scene, "tile", parent: list).Add<Tapped>();
                list.Children[0].Add<Pressed>();
            },
            "down 0 0, up, down 0 0, to 3 0, to 30 0, to 0 0, up",
            "tile pressed, tile released, tile clicked, tile pressed, tile lost, list drag begins, list dragged, list dragged, tile released, list drag ends"
        },
        {
            "the drop comes before the end of the drag, and the dragged thing takes no hits", scene =>
            {
                Plate(scene, "lock", 300).Add<Target>();
                // Pulled puts the key under the pointer, so at 300 0 it lies over the lock and the
                // drop has to look past it.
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
                // The box reaches to 50, so at 640 the pointer is well outside; 640 / 64 gives the
                // 10 in world units. The frame of the release adds no entry.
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
                // The press hides b, so the following up brings neither a release nor a click.
                b.Add<HideWhenPressed>();
            },
            "down 0 0, to 0 300, up, down 200 0, up", "a pressed, a released, b pressed"
        },
    };

    /// <summary>What hears of a pointer that only passes over.</summary>
    public static TheoryData<string, Action<Scene>, string, string> Hovers => new()
    {
        {
            "enter and leave, also when a thing goes away under the pointer", scene =>
            {
                Plate(scene, "a").Add<Hovered>();
                Plate(scene, "b", 200).Add<Hovered>();
                Plate(scene, "c", 400).Add<HideWhenPressed>();
                Plate(scene, "d", 400).Add<Hovered>();
                // Puts d, created last, behind c. It is then entered when c hides, without a move
                // of the pointer, and not on arrival at 400 0.
                scene.Roots[^1].ToBack();
            },
            "to 0 0, to 200 0, to 400 0, down 400 0, wait", "a entered, a left, b entered, b left, d entered"
        },
        {
            "whoever holds the thing under the pointer is entered too, and not left for another thing in it", scene =>
            {
                // The view reaches from -300 to 300: going from a to b stays within it, 600 leaves
                // both. The inner thing is told before the outer one.
                var view = Plate(scene, "view", size: 600);
                view.Add<Hovered>();
                Plate(scene, "a", -100, parent: view).Add<Hovered>();
                Plate(scene, "b", 100, parent: view).Add<Hovered>();
            },
            "to -100 0, to 100 0, to 600 0", "a entered, view entered, a left, b entered, b left, view left"
        },
    };
}
