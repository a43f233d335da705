/*
 * Checks when components hear that they are created, enabled, started, run in a frame, disabled
 * and destroyed. Witnesses write each of these calls into one static diary while a test opens a
 * scene on a test stage, changes it or runs a frame, and the test then compares the diary with the
 * order it expects. Reading the diary empties it, so a reading holds what came since the last one,
 * and a test has to empty it before the part it is about. Some tests look at scenes, lookups and
 * places instead.
 */
using Zeza.Engine;

namespace Zeza.Tests;

public class LifecycleTests
{
    /// <summary>Writes each of its callbacks into the diary, and does what a test wants done in one of them.</summary>
    class Witness : Component
    {
        /// <summary>
        /// Static, so that witnesses of all scenes write into one order. xUnit runs the tests of
        /// one class one after another, which keeps their entries apart.
        /// </summary>
        public static List<string> Diary = [];
        public Action? WhenCreated, WhenEnabled, WhenStarted;

        protected override void OnCreated() => Note("created", WhenCreated);
        protected override void OnEnabled() => Note("enabled", WhenEnabled);
        protected override void OnStarted() => Note("started", WhenStarted);
        protected override void OnFrame() => Note("frame", null);
        protected override void OnDisabled() => Note("disabled", null);
        protected override void OnDestroyed() => Note("destroyed", null);

        /// <summary>
        /// The entry is written before the action runs, so a callback that throws or destroys its
        /// object is still in the diary, and what the action sets off stands after it.
        /// </summary>
        void Note(string what, Action? then)
        {
            Diary.Add($"{Object.Name} {what}");
            then?.Invoke();
        }
    }

    [Order(-10)]
    sealed class EarlyWitness : Witness;

    /// <summary>
    /// Also called just to throw away what was written so far.
    /// </summary>
    static string Diary()
    {
        string text = string.Join(", ", Witness.Diary);
        Witness.Diary.Clear();
        return text;
    }

    public static TheoryData<string, Action<Scene>, string> Loads => new()
    {
        {
            "passes run over all objects, parents first, a lower order before them",
            scene =>
            {
                var a = new SceneObject(scene, "a");
                a.Add<Witness>();
                new SceneObject(scene, "b", a).Add<Witness>();
                // Made last and yet first in each pass, because its order of -10 counts before the
                // order of making.
                new SceneObject(scene, "hub").Add<EarlyWitness>();
            },
            "hub created, a created, b created, hub enabled, a enabled, b enabled, hub started, a started, b started"
        },
        {
            "shown too early, an object is created and enabled at its own place",
            scene =>
            {
                var late = new SceneObject(scene, "late") { Shown = false };
                // An early witness, since "late" was made before "a" and would otherwise have its
                // turn in the enabled pass before anybody shows it.
                new SceneObject(scene, "a").Add<EarlyWitness>().WhenEnabled = late.Show;
                late.Add<Witness>();
                new SceneObject(scene, "z").Add<Witness>();
            },
            "a created, z created, a enabled, late created, late enabled, z enabled, a started, late started, z started"
        },
        {
            "in the started pass showing and hiding act at once",
            scene =>
            {
                var view = new SceneObject(scene, "view") { Shown = false };
                view.Add<Witness>();
                // Shown twice, the view is created once and started once; only enabling and
                // disabling follow each switch.
                new SceneObject(scene, "a").Add<Witness>().WhenStarted = () => { view.Show(); view.Hide(); view.Show(); };
            },
            "a created, a enabled, a started, view created, view enabled, view disabled, view enabled, view started"
        },
        {
            "a second copy destroys itself when created and hears nothing more",
            scene =>
            {
                var copy = new SceneObject(scene, "copy");
                // Never having been enabled, the copy is not told "disabled" or "destroyed"
                // either.
                copy.Add<Witness>().WhenCreated = copy.Destroy;
                new SceneObject(scene, "a").Add<Witness>();
            },
            "copy created, a created, a enabled, a started"
        },
        {
            "what a callback throws does not keep the others from theirs",
            scene =>
            {
                // The throwing object itself goes on, too: "a enabled" and "a started" still
                // follow.
                new SceneObject(scene, "a").Add<Witness>().WhenCreated = () => throw new InvalidOperationException("on purpose");
                new SceneObject(scene, "b").Add<Witness>();
            },
            "a created, b created, a enabled, b enabled, a started, b started"
        },
    };

    [Theory, MemberData(nameof(Loads))]
    public void A_scene_begins_in_passes(string rule, Action<Scene> make, string expected)
    {
        LoggedErrors.Allow("on purpose");
        using var test = new TestStage();
        Witness.Diary.Clear();
        test.Open(make);
        // The rule stands on both sides, so that it can't fail the comparison but is named when
        // the diary does.
        Assert.Equal((rule, expected), (rule, Diary()));
    }

    [Fact]
    public void Hiding_a_parent_reaches_all_below_and_the_end_of_a_scene_too()
    {
        using var test = new TestStage();
        SceneObject top = null!, low = null!;
        test.Open(scene =>
        {
            top = new SceneObject(scene, "top");
            low = new SceneObject(scene, "low", top);
            low.Add<Witness>();
            // Hidden by its own switch, it must stay out of the diary throughout, even when its
            // parent is shown again and when the scene ends.
            new SceneObject(scene, "never", top) { Shown = false }.Add<Witness>();
        });
        test.Stage.Frame();
        Witness.Diary.Clear();

        top.Hide();
        // Shown is the object's own switch and stays as it was; ShownInScene takes the parents
        // into account.
        Assert.True(low.Shown);
        Assert.False(low.ShownInScene);
        top.Show();
        low.Get<Witness>()!.On = false;
        // This frame must add nothing, as a component that is switched off gets no frame.
        test.Stage.Frame();
        Assert.Equal("low disabled, low enabled, low disabled", Diary());

        low.Get<Witness>()!.On = true;
        test.Open(_ => { }, "next");
        // The old scene still has a frame before it ends, hence "low frame" between enabling and
        // disabling.
        Assert.Equal("low enabled, low frame, low disabled, low destroyed", Diary());
    }

    [Fact]
    public void Between_two_scenes_that_change_before_somebodys_eyes_nothing_is_seen_or_played()
    {
        using var test = new TestStage(headless: false);
        test.Open(_ => { }, "old");
        var change = test.Stage.Scenes.Change("new");
        SpinWait.SpinUntil(() => change.IsRead);
        int between = 0;
        // The limit makes a change that never ends fail at the names below instead of running
        // forever.
        for (int frame = 0; frame < 1000 && !change.Done; frame++)
        {
            // Exactly one frame ends without a main scene. If that frame called this back, the
            // assertion would fail, so nothing may be drawn or played in it.
            test.Stage.Frame(() => Assert.NotNull(test.Stage.Scenes.Main));
            if (test.Stage.Scenes.Main is null) between++;
            else Thread.Sleep(1);
        }
        Assert.Equal((1, "new"), (between, test.Stage.Scenes.Main?.Name));
        Assert.False(test.Stage.Scenes.IsLoaded("old"));
    }

    [Fact]
    public void A_destroyed_object_is_gone_for_everybody_at_once()
    {
        using var test = new TestStage();
        SceneObject top = null!, child = null!;
        test.Open(scene =>
        {
            top = new SceneObject(scene, "top");
            child = new SceneObject(scene, "child", top);
            child.Add<Witness>();
        });
        var (held, component) = (child, child.Get<Witness>());
        Diary();

        child.Destroy();
        // Compared with ==, which a destroyed object answers as if it were null. The reference is
        // still there, so Assert.Null would fail.
        Assert.True(child == null);
        Assert.True(component == null);
        Assert.Empty(top.Children);
        Assert.DoesNotContain(test.Stage.Find.Objects(hiddenToo: true), thing => thing.Name == "child");
        // Lookups lose the object at once, but its callbacks wait for the next frame.
        Assert.Equal("", Diary());
        test.Stage.Frame();
        Assert.Equal("child disabled, child destroyed", Diary());

        // Whoever still holds it can't bring it back.
        held.ToFront();
        held.SetParent(null);
        Assert.DoesNotContain(held, top.Children.Concat(top.Scene.Roots));
    }

    /// <summary>Leaves something behind when it goes.</summary>
    sealed class Heir : Component
    {
        protected override void OnDisabled()
        {
            // One object is made at the root of the ending scene and one below the object that is
            // just going; the test tells their fates apart.
            new SceneObject(Object.Scene, "left beside").Add<Witness>();
            new SceneObject(Object.Scene, "left below", Object).Add<Witness>();
        }
    }

    [Fact]
    public void What_is_made_in_a_last_moment_ends_with_its_scene_or_its_parent()
    {
        using var test = new TestStage();
        SceneObject first = null!;
        test.Open(scene =>
        {
            first = new SceneObject(scene, "first");
            first.Add<Heir>();
            new SceneObject(scene, "second").Add<Heir>();
        });
        Diary();
        first.DestroyNow();
        // "left below" is missing, because it goes with its parent before it is created.
        Assert.Equal("left beside created, left beside enabled", Diary());
        test.Open(_ => { }, "next");
        Diary();
        // Whatever had outlived the old scene would write "started" or "frame" here.
        test.Stage.Frame();
        Assert.Equal("", Diary());
    }

    [Fact]
    public void A_copy_of_a_template_is_ready_when_the_call_returns()
    {
        using var test = new TestStage();
        var template = new Template("row", (scene, parent) =>
        {
            var row = new SceneObject(scene, "row", parent, building: true);
            row.Add<Witness>();
            return row;
        });
        SceneObject list = null!, hidden = null!;
        test.Open(scene =>
        {
            list = new SceneObject(scene, "list");
            hidden = new SceneObject(scene, "hidden") { Shown = false };
        });
        Diary();

        template.Copy(list);
        Assert.Equal("row created, row enabled", Diary());
        // Below a hidden parent the copy hears nothing until the parent is shown, and then it is
        // created and enabled at once.
        template.Copy(hidden);
        Assert.Equal("", Diary());
        test.Stage.Frame();
        Assert.Equal("row started, row frame", Diary());
        hidden.Show();
        Assert.Equal("row created, row enabled", Diary());
    }

    [Fact]
    public void A_new_parent_keeps_the_place_in_the_world_or_below_the_parent()
    {
        using var test = new TestStage();
        test.Open(scene =>
        {
            var turned = new SceneObject(scene, "turned") { At = new(64, 0), Turn = 90, Scale = new(2, 2) };
            var thing = new SceneObject(scene, "thing") { At = new(128, 64) };
            thing.SetParent(turned);
            // World places count 64 units as one: (128, 64) becomes (2, 1).
            Assert.Equal(new Vec(2, 1), thing.WorldAt);
            // The thing lies (64, 64) from its parent. Turned back by 90 degrees that is (64,
            // -64), and halved for the scale of 2 it is (32, -32).
            Assert.Equal(new Vec(32, -32), thing.At);
            // 0 - 90 would be -90, which is kept as 270, just as 360 becomes 0 below.
            Assert.Equal((270f, new Vec(0.5f, 0.5f)), (thing.Turn, thing.Scale));
            // Without staying, the numbers are kept and now count from the world, so the thing
            // moves.
            thing.SetParent(null, stay: false);
            Assert.Equal(new Vec(32, -32), thing.At);
            thing.Turn = 360;
            Assert.Equal(0, thing.Turn);
        });
    }
}
