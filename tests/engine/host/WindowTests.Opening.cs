/*
 * Checks what a window hands on to the next one. Each test opens windows one after another on the
 * same stage, so that the later one finds what the earlier one left.
 */
using SDL;
using SkiaSharp;
using Zeza.Engine;
using static SDL.SDL3;

namespace Zeza.Tests;

// What a window remembers of the last one.
public sealed unsafe partial class WindowTests
{
    [Fact]
    public void Where_there_was_no_graphics_card_the_next_starts_dont_ask_for_one()
    {
        const string left = "window.withoutCard";
        using var test = new TestStage(headless: false);
        // Two starts are to go by without asking for a card, which brings the number to 1 and then
        // to 0.
        test.Stage.Prefs.Set(left, 2);
        for (int starts = 1; starts >= 0; starts--)
        {
            using var window = Open(test.Stage, gl: null);
            Assert.False(window.UsesGl);
            Assert.Equal(starts, test.Stage.Prefs.Int(left));
        }
        using var asks = Open(test.Stage, gl: null);
        // Holds with and without a card: if the third start gets one, the number stays 0, and if
        // not, it is set again.
        Assert.Equal(asks.UsesGl, test.Stage.Prefs.Int(left) == 0);
    }

    [Fact]
    public void A_window_opens_as_large_as_it_was_left()
    {
        using var test = new TestStage(headless: false);
        using (var first = Open(test.Stage))
        {
            SDL_SetWindowSize(TheWindow(), 640, 400);
            SDL_SyncWindow(TheWindow());
            Play(first, 0.7);
        }
        using var next = Open(test.Stage);
        // The ratio 640 / 400 = 1.6 is compared, which holds also where a window has more pixels
        // than units.
        Assert.Equal(1.6, (double)next.Pixels.Width / next.Pixels.Height, 2);
    }

    [Fact]
    public void A_maximised_window_opens_maximised_and_knows_its_own_size()
    {
        using var test = new TestStage(headless: false);
        using var screen = OneScreen.Take();
        // Disposed of after the windows, which are declared later, so the manager outlives them.
        using var desktop = Desktop.Manage();
        using (var first = Open(test.Stage))
        {
            Play(first, 0.3);
            SDL_SetWindowSize(TheWindow(), 640, 400);
            Play(first, 0.7);
            SDL_MaximizeWindow(TheWindow());
            Play(first, 0.7);
            Assert.True(first.Pixels.Width > 1000);
        }
        using var next = Open(test.Stage);
        Play(next, 0.5);
        Assert.True((SDL_GetWindowFlags(TheWindow()) & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0);
        // Restoring must bring back the 640 x 400 from before the maximising, though the first
        // window was closed at its full size.
        SDL_RestoreWindow(TheWindow());
        Play(next, 0.5);
        Assert.Equal(new SKSizeI(640, 400), next.Pixels);
    }
}
