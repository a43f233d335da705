/*
 * Sends clicks and touches to a real window and counts those that reach a component in the scene.
 * Each test opens a window, builds the Wall, plays until both are up, and then sends input; the
 * input takes effect only in the frames played after it.
 */
using SDL;
using Zeza.Engine;
using static SDL.SDL3;

namespace Zeza.Tests;

// How a mouse and fingers reach the game.
public sealed unsafe partial class WindowTests
{
    sealed class Clicks : Component, IClickable
    {
        public int Count;

        public void OnClick(PointerEvent e) => Count++;
    }

    /// <summary>Fills the window with something that counts its clicks.</summary>
    static Clicks Wall(TestStage test)
    {
        Clicks clicks = null!;
        test.Open(s =>
        {
            // As large as the whole scene, so any point in a 640 x 360 window hits it.
            var wall = new SceneObject(s, "wall") { Size = new Vec(1280, 720) };
            wall.Add<Picture>();
            clicks = wall.Add<Clicks>();
        });
        return clicks;
    }

    [Fact]
    public void A_quick_click_that_the_system_tells_twice_is_one_and_a_double_click_two()
    {
        using var test = new TestStage(headless: false);
        using var window = Open(test.Stage, 640, 360);
        var clicks = Wall(test);
        Play(window, 0.2);
        Mouse.Click(300, 180);
        // Same place and no frame in between: this is taken for the same click told twice. The
        // third one, after 0.1 seconds of frames, counts by itself.
        Mouse.Click(300, 180);
        Play(window, 0.1);
        Assert.Equal(1, clicks.Count);
        Mouse.Click(300, 180);
        Play(window, 0.1);
        Assert.Equal(2, clicks.Count);
    }

    [Fact]
    public void Clicks_on_two_places_count_also_when_a_halt_has_heaped_them_up()
    {
        using var test = new TestStage(headless: false);
        using var window = Open(test.Stage, 640, 360);
        var clicks = Wall(test);
        Play(window, 0.2);
        Mouse.Click(300, 180);
        // Also without a frame in between, but elsewhere, so it mustn't be dropped as a
        // repetition.
        Mouse.Click(200, 100);
        Play(window, 0.1);
        Assert.Equal(2, clicks.Count);
    }

    [Fact]
    public void A_finger_taps_and_so_does_the_next_one()
    {
        using var test = new TestStage(headless: false);
        using var window = Open(test.Stage, 640, 360);
        var clicks = Wall(test);
        Play(window, 0.2);
        for (int taps = 1; taps <= 2; taps++)
        {
            foreach (var type in (SDL_EventType[])[SDL_EventType.SDL_EVENT_FINGER_DOWN, SDL_EventType.SDL_EVENT_FINGER_UP])
            {
                // SDL gives a finger's place as a fraction of the window, so 0.5 is the middle.
                // The fingers are 41 and 42, so the second tap comes from one not seen before.
                var touch = new SDL_Event { tfinger = new SDL_TouchFingerEvent { type = type, fingerID = (SDL_FingerID)(40 + taps), x = 0.5f, y = 0.5f } };
                SDL_PushEvent(&touch);
                // Touch and release each get frames of their own.
                Play(window, 0.1);
            }
            Assert.Equal(taps, clicks.Count);
        }
    }
}
