/*
 * Measures how many bytes the calling thread allocates in each frame, and checks that a scene
 * which has ended can be collected. Play opens the page from Fill, runs it and returns one number
 * for each counted frame; the tests differ in what they do to the scene in between.
 */
using System.Runtime.CompilerServices;
using SkiaSharp;
using Zeza.Engine;

namespace Zeza.Tests;

public class GarbageTests
{
    /// <summary>A page with most of what pages are made of, under a mouse that rests on its button.</summary>
    static void Fill(Scene scene)
    {
        var page = new SceneObject(scene, "page") { Size = new Vec(800, 600) };
        page.Add<Canvas>();
        page.Add<Picture>().Colour = new Colour(0.2f, 0.3f, 0.4f);
        page.Add<Mask>();
        page.Add<ColumnLayout>();
        for (int i = 0; i < 20; i++)
        {
            var row = new SceneObject(scene, $"row {i}", page) { Size = new Vec(700, 28) };
            row.Add<RowLayout>();
            row.Add<Button>();
            var text = new SceneObject(scene, "text", row) { Size = new Vec(300, 28) }.Add<Label>();
            (text.Text, text.OutlineWidth) = ($"Line {i}", 2);
            new SceneObject(scene, "lamp", row) { Size = new Vec(20, 20) }.Add<Picture>();
        }
        new SceneObject(scene, "door") { Size = new Vec(100, 100) }.Add<BoxCollider>();
        new SceneObject(scene, "fan") { Size = new Vec(100, 100) }.Add<Animator>().Clips = [new AnimationClip { Name = "stands" }];
        new SceneObject(scene, "radio").Add<SoundSource>();
    }

    [Fact]
    public void While_nothing_changes_a_frame_leaves_no_garbage()
    {
        Assert.DoesNotContain(Play((_, _) => { }), bytes => bytes > 0);
    }

    [Fact]
    public void In_play_a_frame_leaves_little_garbage()
    {
        var garbage = Play((scene, frame) =>
        {
            // Over the counted frames 0 to 99 the pointer goes from (-150, 200) to (147, -196),
            // and so across the rows.
            scene.Stage.Pointer.Move(new Vec(frame * 3 - 150, 200 - frame * 4));
            // By the order in Fill this is the lamp of row 3, after its text, and Roots[2] below
            // is the fan, after page and door.
            scene.Roots[0].Children[3].Children[1].Turn += 3;
            scene.Roots[2].At += Vec.Right;
        });
        // The lower bound of 1 fails a run in which nothing was measured at all.
        Assert.InRange(garbage.Average(), 1, 2048);
    }

    sealed class Visitor : Component
    {
        /// <summary>
        /// Due long after the 0.1 that the test plays, so the timer is still pending when its scene
        /// ends.
        /// </summary>
        public void Wait() => Every(60, 60, () => { });
    }

    [Fact]
    public void An_ended_scene_leaves_the_memory_whatever_it_was_still_waiting_for()
    {
        using var test = new TestStage();
        var ended = PlayWithAVisitor(test);
        test.Open(_ => { });
        test.Play(0.1f);
        GC.Collect();
        Assert.False(ended.TryGetTarget(out _));
    }

    // By itself, so that nothing here holds on to it.
    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference<Scene> PlayWithAVisitor(TestStage test)
    {
        var scene = test.Open(Fill);
        test.Stage.Pointer.Move(new Vec(0, 250));
        new SceneObject(scene, "visitor").Add<Visitor>().Wait();
        test.Play(0.1f);
        // Only the weak reference leaves; a strong one in the caller's frame could keep the scene
        // alive through the collection.
        return new(scene);
    }

    /// <summary>How many bytes each frame has left, once the page has settled.</summary>
    static long[] Play(Action<Scene, int> act)
    {
        using var test = new TestStage();
        using var surface = new Kept();
        var scene = test.Open(Fill);
        var renderer = new Renderer(test.Stage);
        // Made once, because a delegate made inside the loop would count as garbage of each frame.
        Action draw = () => renderer.Update(surface, new SKSizeI(640, 360));
        test.Stage.Pointer.Move(new Vec(0, 250));
        // A frame that isn't recorded keeps its 0, which passes as clean in the first test and
        // lowers the average in the second.
        var garbage = new long[100];
        // The hundred frames below zero are played but not recorded, so what is allocated only at
        // first use stays out.
        for (int frame = -100; frame < garbage.Length; frame++)
        {
            int collections = GC.CollectionCount(0);
            long before = GC.GetAllocatedBytesForCurrentThread();
            act(scene, frame);
            test.Stage.Frame(draw);
            long left = GC.GetAllocatedBytesForCurrentThread() - before;
            // When the collector comes by, as for other tests, what it does for itself is counted, too.
            if (frame >= 0 && collections == GC.CollectionCount(0)) garbage[frame] = left;
        }
        return garbage;
    }
}
