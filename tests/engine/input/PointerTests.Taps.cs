/*
 * Supplies the rows on which object gets a tap when several lie at or near the same place.
 * Events_reach_the_right_object builds the scene of a row, plays its gesture and compares the
 * Diary with the last string. The order in which a scene function creates its objects is part of
 * the case, since later ones lie in front unless Order says otherwise.
 */
using Zeza.Engine;

namespace Zeza.Tests;

public partial class PointerTests
{
    /// <summary>What is hit by a tap, and what is in its way.</summary>
    public static TheoryData<string, Action<Scene>, string, string> Taps => new()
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
                // Without this the front plate, created later, would get the click.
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
                // The curtain has no listener, yet it stops the tap on the left. The glass at 0.3
                // opacity lets the one on the right through.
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
                // The blocker's place among these lines matters: it is created after the button
                // and the box, so it lies over them, and before the close plate, which still
                // answers.
                new SceneObject(scene, "blocker").Add<Blocker>();
                Plate(scene, "close", 0, 200).Add<Tapped>();
            },
            "down 0 0, up, down 200 0, up, down 0 200, up", "close clicked"
        },
        {
            "a click may wander, as long as it ends on the same thing", scene =>
            {
                Plate(scene, "button").Add<Tapped>();
                // The second gesture goes down on the button and up on this plate, and neither of
                // them is clicked.
                Plate(scene, "other", 200).Add<Tapped>();
            },
            "down -40 0, to 300 300, to 40 0, up, down 0 0, to 200 0, up", "button clicked"
        },
        {
            "small things can be touched a little beside them, unless something else answers there", scene =>
            {
                Plate(scene, "table", size: 700);
                // The coin reaches to 10, the neighbour from 18 to 38. A tap at -20 is 10 beside
                // the coin and counts, although the table lies under it; 19 is near the coin too
                // but inside the neighbour; 25 above is 15 away and too far.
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
                // The face has no listener of its own, so a press on it would go to the tile that
                // holds it. The switched-off collider prevents that, and the diary stays empty.
                tile.Add<BoxCollider>().On = false;
                Plate(scene, "face", parent: tile);
            },
            "down 0 0, up", ""
        },
    };
}
