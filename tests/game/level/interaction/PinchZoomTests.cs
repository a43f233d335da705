/*
 * Checks zooming and dragging of a picture in a scroll view, by wheel, by two fingers and by
 * double tap. Each test sends pointer events to the stage, plays some time because the zoom moves
 * gradually, and then reads the picture's scale and place. The range runs from 1 to 2.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

public sealed class PinchZoomTests : IDisposable
{
    readonly GameRun run = new();
    readonly ZezaHGScrollRect view;
    readonly SceneObject picture;
    int zoomed;

    public PinchZoomTests()
    {
        var scene = run.Stage.Scenes.Lasting;
        // Window and picture have the same size, so at zoom 1 there is nothing to scroll and the
        // picture rests at zero.
        var window = new SceneObject(scene, "view") { Size = new Vec(1280, 720) };
        picture = new SceneObject(scene, "picture", window) { Size = new Vec(1280, 720) };
        picture.Add<Picture>();
        view = window.Add<ZezaHGScrollRect>();
        view.Content = picture;
        view.OnPinchZoom.Add(() => zoomed++);
        run.Stage.Frame();
    }

    public void Dispose() => run.Dispose();

    /// <summary>
    /// Gives the canvas point of a point in the picture. At zoom 1.5, (300, 100) stays under the
    /// pointer only if the picture stands at (-150, -50), as -150 + 300 * 1.5 = 300.
    /// </summary>
    Vec Shown(Vec inPicture) => picture.CanvasAt + inPicture * picture.Scale;

    [Fact]
    public void The_wheel_zooms_at_the_pointer_within_the_range()
    {
        var at = new Vec(300, 100);
        run.Stage.Pointer.Move(at);
        run.Stage.Frame();
        run.Stage.Pointer.Turn(at, 5);
        run.Play(2);
        Assert.Equal(1.5f, picture.Scale.X, 0.001f);
        Assert.Equal(at, Shown(at));
        // The event comes again and again while the zoom moves, not once for each turn.
        Assert.True(zoomed > 10);

        run.Stage.Pointer.Turn(at, 9);
        run.Play(2);
        Assert.Equal(2, picture.Scale.X, 0.001f);
        run.Stage.Pointer.Turn(at, -9);
        run.Play(2);
        Assert.Equal(1, picture.Scale.X);
        Assert.Equal(0, picture.At.Length, 0.001f);

        run.Stage.Pointer.Turn(at, 9);
        run.Play(1);
        view.RevertPinchZoom();
        run.Play(1);
        Assert.Equal((Vec.One, Vec.Zero), (picture.Scale, picture.At));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Two_fingers_zoom_and_dont_pull_until_both_are_lifted(bool mobile)
    {
        view.bForMobile = mobile;
        var pointer = run.Stage.Pointer;
        pointer.Press(new Vec(-100, 0), 1);
        pointer.Press(new Vec(100, 0), 2);
        run.Stage.Frame();
        // The distance grows from 200 to 300, which makes 1.5, and the middle stays at zero, so
        // the picture doesn't shift.
        pointer.Move(new Vec(-150, 0), 1);
        pointer.Move(new Vec(150, 0), 2);
        run.Play(2);
        Assert.Equal(1.5f, picture.Scale.X, 0.001f);
        Assert.Equal(Vec.Zero, picture.At);

        pointer.Release(new Vec(-150, 0), 1);
        run.Stage.Frame();
        // One finger is still down after the pinch; its movement must not drag.
        pointer.Move(new Vec(50, 0), 2);
        run.Play(0.1f);
        Assert.Equal(Vec.Zero, picture.At);
        pointer.Release(new Vec(50, 0), 2);
        run.Play(0.1f);

        pointer.Press(new Vec(-10, 0), 1);
        run.Stage.Frame();
        // The first 10 only start the drag. The picture then follows from here, so it ends at (50,
        // 20) and not at (60, 20).
        pointer.Move(Vec.Zero, 1);
        run.Stage.Frame();
        pointer.Move(new Vec(50, 20), 1);
        run.Stage.Frame();
        Assert.Equal(new Vec(50, 20), picture.At);
    }

    // Zoom before, second tap's distance and zoom after.
    [Theory, InlineData(1.1f, 99, 2), InlineData(1.9f, 0, 1), InlineData(1.5f, 0, 1.5f), InlineData(1.1f, 100, 1.1f)]
    public void A_double_tap_goes_to_the_other_end_of_the_range(float before, float apart, float after)
    {
        view.m_canDoubleTapZoom = true;
        view.m_currentZoom = before;
        Tap(Vec.Zero);
        // Taps 99 apart still count as a double tap, 100 apart do not. From exactly 1.5, midway,
        // the zoom stays.
        Tap(new Vec(apart, 0));
        run.Play(2);
        Assert.Equal(after, picture.Scale.X, 0.001f);

        void Tap(Vec at)
        {
            // A frame after each event lets the view see press and release separately.
            run.Stage.Pointer.Press(at);
            run.Stage.Frame();
            run.Stage.Pointer.Release(at);
            run.Stage.Frame();
        }
    }
}
