/*
 * Checks how the engine deals with scripts that misbehave or wait. Grump throws at one chosen
 * question, and the rest of the scene must still take its click and be drawn. Absent awaits in its
 * callbacks, and what follows must run on the thread that drives the stage.
 */
using SkiaSharp;
using Zeza.Engine;

namespace Zeza.Tests;

public class GuardTests
{
    /// <summary>Throws whatever it is asked, besides one question.</summary>
    sealed class Grump(string answers) : Drawn, IClickable, IDraggable
    {
        public bool Clicked;

        bool IPointerHandler.ShowsHand => Answer("hand", true);
        bool IDraggable.GoesAlong => Answer("goes along", true);
        protected internal override int? Looks => Answer("looks", 0);
        protected internal override SKRect? Bounds => Answer("bounds", SKRect.Create(-50, -50, 100, 100));
        protected internal override void Draw(Painter painter) => Answer("draw", 0);

        /// <summary>
        /// With "bounds", for example, ShowsHand still answers true and only Bounds throws "no
        /// bounds", the message that the test announces to LoggedErrors.
        /// </summary>
        T Answer<T>(string question, T answer) => question == answers ? throw new InvalidOperationException($"no {question}") : answer;

        void IClickable.OnClick(PointerEvent e) => Clicked = true;
        void IDraggable.OnDrag(PointerEvent e) { }
    }

    [Theory, InlineData("hand"), InlineData("goes along"), InlineData("looks"), InlineData("bounds"), InlineData("draw")]
    public void A_script_that_throws_when_it_is_asked_something_spoils_nothing_else(string question)
    {
        LoggedErrors.Expect($"no {question}");
        using var test = new TestStage();
        Grump grump = null!;
        test.Open(s =>
        {
            grump = (Grump)new SceneObject(s, "grump") { Size = new Vec(100, 100) }.Add(new Grump(question));
            new SceneObject(s, "lamp") { At = new Vec(200, 0), Size = new Vec(100, 100) }.Add<Picture>().Colour = new Colour(1, 0, 0);
        });
        var player = new Headless(test.Stage);
        player.Tap(Vec.Zero);
        Assert.True(grump.Clicked);
        player.Drag(Vec.Zero, () => new Vec(0, 200));
        using var shot = player.Shoot();
        using var pixels = shot.PeekPixels();
        // The lamp lies 200 to the right of the centre, so in a picture of 1280 x 720 its middle
        // is at 640 + 200 = 840 and 360.
        Assert.Equal(SKColors.Red, pixels.GetPixelColor(840, 360));
    }

    /// <summary>Goes on after a while, and notes on which thread.</summary>
    sealed class Absent : Component
    {
        public readonly List<int> BackOn = [];

        protected override async void OnFocus(bool focused)
        {
            // The work ends on a pool thread; without a context to return to, the next line would
            // run there and note another number.
            await Task.Run(() => Thread.Sleep(20));
            BackOn.Add(Environment.CurrentManagedThreadId);
        }

        protected override async void OnQuit()
        {
            await Task.Yield();
            BackOn.Add(Environment.CurrentManagedThreadId);
        }
    }

    [Fact]
    public void What_waits_after_a_change_of_focus_or_at_the_end_goes_on_on_the_main_thread()
    {
        using var test = new TestStage();
        var absent = test.Open(s => new SceneObject(s, "absent").Add<Absent>()).Roots[0].Get<Absent>()!;
        test.Stage.Focus(false);
        // Frames have to go on here, as the continuation comes back only while the stage is
        // running.
        test.Stage.PlayUntil(() => absent.BackOn.Count == 1);
        // No frame is played after this, so Close itself has to run what OnQuit left waiting
        // before it returns.
        test.Stage.Close();
        Assert.Equal([Environment.CurrentManagedThreadId, Environment.CurrentManagedThreadId], absent.BackOn);
    }
}
