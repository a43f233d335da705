/*
 * Asks the physics of a stage which colliders lie at a point, in a circle or along a ray, and in
 * what order, and tests pairs of colliders for touching. Put makes an object with one collider in
 * world units, and Names turns an answer into a string that shows its order. Queries follow
 * changes to objects directly, with no frame run in between, so an answer must not rest on places
 * from an earlier one.
 */
using Zeza.Engine;

namespace Zeza.Tests;

public class QueryTests
{
    static T Put<T>(Scene scene, string name, Vec world, float depth = 0, Vec? size = null) where T : Collider, new()
    {
        // Size is given in world units too: without one, a box reaches 0.5 to each side and a
        // circle has a radius of 0.5.
        var thing = new SceneObject(scene, name) { WorldAt = world, Depth = depth, Size = (size ?? Vec.One) * 64 };
        return thing.Add<T>();
    }

    static string Names(IEnumerable<Collider> found) => string.Join(" ", found.Select(c => c.Object.Name));

    /// <summary>Asks while it is created, before anything is enabled.</summary>
    sealed class EarlyAsker : Component
    {
        public string Found = "";
        protected override void OnCreated() => Found = Names(Stage.Physics.AllAt(new(5, 5)));
    }

    [Fact]
    public void Queries_see_the_places_of_this_moment()
    {
        using var test = new TestStage();
        EarlyAsker asker = null!;
        Collider near = null!, far = null!;
        test.Open(scene =>
        {
            // Added before there is a collider in the scene, yet it finds two: its OnCreated has
            // to run after the whole scene is built.
            asker = new SceneObject(scene, "asker").Add<EarlyAsker>();
            far = Put<BoxCollider>(scene, "far", new(5, 5), depth: 1);
            near = Put<CircleCollider>(scene, "near", new(5, 5));
            Put<BoxCollider>(scene, "hidden", new(5, 5)).Object.Hide();
            Put<BoxCollider>(scene, "off", new(5, 5)).On = false;
        });
        var physics = test.Stage.Physics;
        // The smaller depth comes first; the hidden object and the switched-off collider are left
        // out.
        Assert.Equal("near far", asker.Found);

        near.Object.WorldAt = new(0, 0);
        Assert.Equal("far", Names(physics.AllAt(new(5, 5))));
        Assert.True(physics.At(new(0, 0.4f)) == near);
        // This point is 0.64 from the middle, beyond the radius of 0.5, though a box of that size
        // would hold it.
        Assert.True(physics.At(new(0.45f, 0.45f)) == null, "a circle has no corners");
        far.Object.Turn = 45;
        // Half the diagonal is 0.71, so the turned box reaches up to 5.71 where the upright one
        // ends at 5.5.
        Assert.True(physics.At(new(5, 5.6f)) == far, "turned, the corner is on top");
        far.Object.Turn = 0;
        far.Object.Layer = 3;
        // The circle lies around the box, but the mask takes its layer 3 out of the search.
        Assert.Equal("", Names(physics.Circle(new(5, 5), 1, Physics.AllLayers & ~Physics.Mask(3))));
        far.Object.Destroy();
        Assert.Equal("", Names(physics.AllAt(new(5, 5))));
    }

    [Fact]
    public void Of_equal_depth_what_is_drawn_in_front_answers_first()
    {
        using var test = new TestStage();
        test.Open(scene =>
        {
            foreach (string name in new[] { "a", "b", "c" }) Put<BoxCollider>(scene, name, new(0, 0));
        });
        string Found() => Names(test.Stage.Physics.AllAt(Vec.Zero));
        // Later created is drawn later, so the last one comes first.
        Assert.Equal("c b a", Found());
        test.Stage.Find.ByName("a")!.ToFront();
        Assert.Equal("a c b", Found());
        test.Stage.Find.ByName("b")!.Order = 1;
        Assert.Equal("b a c", Found());
        // As a child of c, a moves to the back with it but is still drawn over it. b stays first
        // by its order.
        test.Stage.Find.ByName("a")!.SetParent(test.Stage.Find.ByName("c"));
        test.Stage.Find.ByName("c")!.ToBack();
        Assert.Equal("b a c", Found());
    }

    [Fact]
    public void Rays_meet_colliders_by_distance()
    {
        using var test = new TestStage();
        test.Open(scene =>
        {
            Put<BoxCollider>(scene, "third", new(6, 0)).Object.Layer = 2;
            Put<BoxCollider>(scene, "first", new(0, 0));
            Put<CircleCollider>(scene, "second", new(3, 0));
            Put<BoxCollider>(scene, "aside", new(3, 2));
        });
        var physics = test.Stage.Physics;
        var hits = physics.RayAll(new(0, 0), new(5, 0), 20);
        Assert.Equal("first second third", Names(hits.Select(h => h.Collider)));
        // The ray starts inside the first box, hence 0; the others are met at their near edges, 3
        // - 0.5 and 6 - 0.5. Distances are in world units although the direction given is 5 long.
        Assert.Equal([0f, 2.5f, 5.5f], hits.Select(h => h.Distance));
        Assert.Equal("second", physics.Ray(new(0, 0), Vec.Right, startToo: false)!.Value.Object.Name);
        Assert.Equal("third", physics.Ray(new(0, 0), Vec.Right, layers: Physics.Mask(2))!.Value.Object.Name);
        // The second collider begins at 2.5, beyond the length of 2, and the one at the start is
        // left out.
        Assert.Null(physics.Ray(new(0, 0), Vec.Right, 2, startToo: false));
    }

    [Fact]
    public void A_polygon_may_have_a_bay()
    {
        using var test = new TestStage();
        var scene = test.Open(_ => { });
        var hook = Put<PolygonCollider>(scene, "hook", new(0, 0));
        // An L in canvas units: a bar along the bottom and an upright on the right, with the bay
        // above the bar.
        hook.Points = [new(-64, -64), new(64, -64), new(64, 64), new(32, 64), new(32, -32), new(-64, -32)];
        // Mirrors the L, so the upright now stands from x = -1 to -0.5, and the order of the
        // corners runs the other way round.
        hook.Object.FlipY = 180;
        var ball = Put<CircleCollider>(scene, "ball", new(0, 0.3f), size: new(0.8f, 0.8f));
        Assert.AllTrue(hook.Contains(new(-0.75f, 0.5f)), !hook.Contains(new(0.75f, 0.5f)));
        // The ball's left edge is at -0.4, clear of the upright. It lies within the convex hull,
        // so a test that filled the bay would fail here.
        Assert.False(hook.Touches(ball));
        ball.Object.WorldAt = new(-0.2f, 0.3f);
        // Now its left edge is at -0.6, past the upright's side at -0.5.
        Assert.True(ball.Touches(hook), "it leans against the upright part");
    }

    [Fact]
    public void Neighbours_on_a_board_don_t_touch_and_cards_on_top_of_each_other_do()
    {
        using var test = new TestStage();
        var scene = test.Open(_ => { });
        var cell = Put<BoxCollider>(scene, "cell", new(0.3f, 0.1f));
        var next = Put<BoxCollider>(scene, "next", new(1.3f, 0.1f));
        // Both edges lie at x = 0.8, a number that floats don't hold exactly; a shared edge must
        // not count as a touch.
        Assert.False(cell.Touches(next));
        next.Object.WorldAt = new(0.8f, 0.1f);
        Assert.True(cell.Touches(next));
        next.Object.WorldAt = cell.Object.WorldAt;
        // Exactly on top of each other no edge crosses another, and still they touch.
        Assert.True(cell.Touches(next));
        next.Object.FlipY = 90;
        Assert.False(cell.Touches(next), "seen from its edge there is nothing to touch");
    }
}
