/*
 * Drives a real SDL window with pushed events, a mouse and a signal, and checks the answer in the
 * scene, in the window's own shot or on the screen itself. Open makes the window or skips the
 * test, Play steps it for a while, and Press only queues a key, which takes effect in later steps.
 * Tests that read the screen through Desktop first take OneScreen, as another window could cover
 * theirs.
 */
using System.Diagnostics;
using SDL;
using SkiaSharp;
using Zeza.Engine;
using static SDL.SDL3;

namespace Zeza.Tests;

public sealed unsafe partial class WindowTests
{
    /// <summary>Turns green when it is clicked, and ends the game at the back key.</summary>
    sealed class Lamp : Component, IClickable
    {
        public void OnClick(PointerEvent e) => Object.Get<Picture>()!.Colour = new Colour(0, 1, 0);

        protected override void OnFrame()
        {
            if (Stage.Keys.Back) Stage.Quit();
        }
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_real_window_draws_takes_a_click_and_closes(bool gl)
    {
        using var test = new TestStage(headless: false);
        using var window = Open(test.Stage, 800, 600, gl);
        // Elsewhere a machine may lack a graphics card, and the window may then fall back to
        // drawing without one.
        if (Environment.GetEnvironmentVariable("CI") is not null) Assert.Equal(gl, window.UsesGl);
        test.Open(s =>
        {
            var lamp = new SceneObject(s, "lamp") { At = new Vec(320, 180), Size = new Vec(200, 200) };
            lamp.Add<Picture>().Colour = new Colour(1, 0, 0);
            lamp.Add<Lamp>();
        });
        // The lamp's centre (320, 180) falls on 400 + 320 x 0.625 = 600 and 300 - 180 x 0.625 =
        // 187.5, because y points up in the scene but down in the window.
        Play(window, 0.2);
        // 1280 x 720 units in 800 x 600 pixels: 0.625 pixels a unit, with a bar above and below.
        Assert.Equal(new SKColor(255, 0, 0), Pixel(window, 600, 187));
        // The picture is 720 x 0.625 = 450 pixels high, which leaves 75 for each bar, so row 30
        // lies in the upper one.
        Assert.Equal(SKColors.Black, Pixel(window, 600, 30));

        Mouse.Click(600, 187);
        Play(window, 0.2);
        Assert.Equal(new SKColor(0, 255, 0), Pixel(window, 600, 187));

        byte[] picture = [1, 2, 3];
        test.Stage.Device.Copy(picture, "a red lamp");
        Assert.Equal("a red lamp", test.Stage.Device.Clipboard);
        nuint size;
        // SDL hands this memory over to the caller, so it is copied into an array first and then
        // freed.
        nint copied = SDL_GetClipboardData("image/png", &size);
        Assert.Equal(picture, new ReadOnlySpan<byte>((void*)copied, (int)size).ToArray());
        SDL_free(copied);

        Press(SDL_Keycode.SDLK_ESCAPE);
        // Run returns only when the game ends, so it must itself take the queued Escape and pass
        // it on as the back key.
        window.Run();
        Assert.True(test.Stage.Quitting);
        Assert.Empty(test.Stage.Find.Objects());
    }

    [Fact]
    public void A_question_about_a_window_that_is_gone_does_not_end_the_game()
    {
        using var test = new TestStage(headless: false);
        using var window = Open(test.Stage, 640, 360, gl: false);
        // Xlib by default ends the whole process at an error such as a bad window, so getting past
        // this line is already the proof.
        Desktop.AskForGoneWindow();
        Play(window, 0.1);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_window_shows_a_run_within_the_run_as_long_as_it_lasts(bool gl)
    {
        using var test = new TestStage(headless: false);
        using var window = Open(test.Stage, 640, 360, gl);
        test.Open(s => Fill(s, new Colour(1, 0, 0)));
        Play(window, 0.1);
        Assert.Equal(new SKColor(255, 0, 0), Pixel(window, 320, 180));

        var film = test.Stage.BeginInner();
        film.Scenes.Source = name => new CodeScene(name, s => Fill(s, new Colour(0, 0, 1)));
        // The film opens its scene through a player of its own, before the window is told to show
        // it.
        new Headless(film).Open("film");
        test.Stage.Inner = film;
        Play(window, 0.1);
        Assert.Equal(new SKColor(0, 0, 255), Pixel(window, 320, 180));

        // Taken off the stage before it is disposed of, so the window doesn't draw a run that has
        // ended.
        test.Stage.Inner = null;
        film.Dispose();
        Play(window, 0.1);
        Assert.Equal(new SKColor(255, 0, 0), Pixel(window, 320, 180));

        static void Fill(Scene scene, Colour colour) => new SceneObject(scene, "wall") { Size = new Vec(1280, 720) }.Add<Picture>().Colour = colour;
    }

    /// <summary>Notes that the game was closed in good order.</summary>
    sealed class Diary : Component
    {
        public bool IsFull;

        protected override void OnQuit() => IsFull = true;
    }

    [Fact]
    public void Logging_out_ends_the_game_as_the_windows_x_does()
    {
        if (OperatingSystem.IsWindows()) Assert.Skip("Here nobody can send it.");
        using var test = new TestStage(headless: false);
        using var window = Open(test.Stage, 640, 360);
        var diary = test.Open(s => new SceneObject(s, "diary").Add<Diary>()).Roots[0].Get<Diary>()!;
        // SDL turns this signal into a request to quit, which Run finds in the queue. Waiting for
        // kill only makes sure that the signal has been sent.
        Process.Start("kill", ["-TERM", $"{Environment.ProcessId}"]).WaitForExit();
        window.Run();
        Assert.True(diary.IsFull);
    }

    [Fact]
    public void A_window_that_was_away_comes_back_with_its_whole_picture()
    {
        using var screen = OneScreen.Take(); // another window would lie over this one
        using var test = new TestStage(headless: false);
        using var window = Open(test.Stage, 640, 360);
        SceneObject fly = null!;
        test.Open(s =>
        {
            new SceneObject(s, "wall") { Size = new Vec(1280, 720) }.Add<Picture>().Colour = new Colour(1, 0, 0);
            fly = new SceneObject(s, "fly") { Size = new Vec(20, 20), At = new Vec(400, 0) };
            fly.Add<Picture>();
        });
        int left, top;
        var shown = TheWindow();
        SDL_GetWindowPosition(shown, &left, &top);
        Play(window, 0.5);
        // The window shows the scene at half size, so this point lies on the wall, far from the
        // fly, which begins at pixel (520, 180).
        Assert.Equal(SKColors.Red, Desktop.PixelAt(left + 100, top + 100));

        SDL_HideWindow(shown);
        Play(window, 0.1);
        SDL_ShowWindow(shown);
        for (int i = 0; i < 20; i++)
        {
            // Only the fly changes, by 50 pixels in all and never near the point that is checked.
            // That point is red again only if the whole picture was drawn anew, not just the part
            // that moved.
            fly.At += Vec.Up * 5;
            Play(window, 0.02);
        }
        Assert.Equal(SKColors.Red, Desktop.PixelAt(left + 100, top + 100));
    }

    [Fact]
    public void While_nobody_touches_anything_the_game_keeps_its_pace_and_what_changes_is_seen()
    {
        using var screen = OneScreen.Take(); // another window would lie over this one
        using var test = new TestStage(headless: false);
        using var window = Open(test.Stage, 640, 360, gl: false);
        Picture wall = null!;
        test.Open(s => (wall = new SceneObject(s, "wall") { Size = new Vec(1280, 720) }.Add<Picture>()).Colour = new Colour(1, 0, 0));
        // Six seconds without input come first, so the pace is measured in a game that has been
        // left alone for a while.
        test.Play(6);
        int left, top;
        SDL_GetWindowPosition(TheWindow(), &left, &top);
        long before = test.Stage.Time.FrameCount;
        var clock = Stopwatch.StartNew();
        foreach (var colour in (SKColor[])[new(0, 255, 0), new(0, 0, 255), new(255, 255, 0)])
        {
            wall.Colour = new Colour(colour.Red / 255f, colour.Green / 255f, colour.Blue / 255f);
            Play(window, 0.4);
            Assert.Equal(colour, Desktop.PixelAt(left + 100, top + 100));
        }
        // Three colours of 0.4 seconds make about 1.2 seconds, or 72 frames at 60 a second, with
        // 12 allowed either way.
        Assert.InRange(test.Stage.Time.FrameCount - before, clock.Elapsed.TotalSeconds * 60 - 12, clock.Elapsed.TotalSeconds * 60 + 12);
    }

    static SDL_Window* TheWindow()
    {
        int count;
        // SDL leaves the list to the caller to free, but not the windows in it. The first one is
        // taken, so a test should have only its own window open.
        var open = SDL_GetWindows(&count);
        var first = open[0];
        SDL_free(open);
        return first;
    }

    /// <summary>Counts the frames in which Enter went down.</summary>
    sealed class EnterCounter : Component
    {
        public int Times;

        protected override void OnFrame() => Times += Stage.Keys.WentDown(Key.Enter) ? 1 : 0;
    }

    [Fact]
    public void Holding_Enter_answers_one_page_but_writes_many_lines()
    {
        using var test = new TestStage(headless: false);
        using var window = Open(test.Stage, 640, 360);
        EnterCounter counter = null!;
        InputField field = null!;
        test.Open(s =>
        {
            counter = new SceneObject(s, "counter").Add<EnterCounter>();
            field = new SceneObject(s, "letter").Add<InputField>();
            field.Lines = true;
        });
        Hold();
        Assert.Equal(1, counter.Times);
        // Only now, so that in the first round Enter goes to the game and not into the text.
        field.Focus();
        Hold();
        Assert.Equal("\n\n\n", field.Text);

        void Hold()
        {
            for (int i = 0; i < 3; i++)
            {
                // The first press is a fresh one and the other two are marked as repeats. WentDown
                // must ignore those, while the field writes a line for each.
                Press(SDL_Keycode.SDLK_RETURN, repeat: i > 0);
                Play(window, 0.1);
            }
        }
    }

    [Fact]
    public void The_game_goes_on_while_its_title_bar_is_held()
    {
        using var screen = OneScreen.Take(); // another window would lie over this one
        using var test = new TestStage(headless: false);
        using var window = Open(test.Stage, 640, 360);
        Picture wall = null!;
        test.Open(s => (wall = new SceneObject(s, "wall") { Size = new Vec(1280, 720) }.Add<Picture>()).Colour = new Colour(1, 0, 0));
        Play(window, 0.5);
        // The timer runs out only if frames go by, and from here on nothing calls Step.
        wall.After(0.1f, () => wall.Colour = new Colour(0, 1, 0));

        // So the system asks for pictures while it keeps the program waiting.
        var green = new SKColor(0, 255, 0);
        // SDL calls its event watchers from within SDL_PushEvent, so a frame can be drawn there
        // without the window's loop. 500 rounds of 16 ms give up after about 8 seconds.
        for (int i = 0; i < 500 && Shown() != green; i++)
        {
            Thread.Sleep(16);
            var wish = new SDL_Event { window = new SDL_WindowEvent { type = SDL_EventType.SDL_EVENT_WINDOW_EXPOSED, data1 = 1 } };
            SDL_PushEvent(&wish);
        }
        Assert.Equal(green, Shown());

        static SKColor Shown()
        {
            int left, top;
            SDL_GetWindowPosition(TheWindow(), &left, &top);
            return Desktop.PixelAt(left + 100, top + 100);
        }
    }

    [Fact]
    public void Ctrl_marks_and_cuts_but_with_Alt_it_writes_a_letter()
    {
        using var test = new TestStage(headless: false);
        using var window = Open(test.Stage, 640, 360);
        InputField field = null!;
        test.Open(s => field = new SceneObject(s, "name").Add<InputField>());
        field.Text = "Zofi";
        field.Focus();
        // Left Ctrl with right Alt is how AltGr can arrive. Had A marked the text here, the typed
        // letter would have replaced "Zofi" instead of following it.
        Command(SDL_Keymod.SDL_KMOD_LCTRL | SDL_Keymod.SDL_KMOD_RALT);
        test.Stage.Keys.Type("ą");
        Play(window, 0.1);
        Assert.Equal("Zofią", field.Text);
        // Ctrl alone marks everything with A and cuts it with X, which leaves the field empty.
        Command(SDL_Keymod.SDL_KMOD_LCTRL);
        Assert.Equal("", field.Text);

        void Command(SDL_Keymod held)
        {
            Press(SDL_Keycode.SDLK_A, held);
            Press(SDL_Keycode.SDLK_X, held);
            Play(window, 0.1);
        }
    }

    static void Press(SDL_Keycode code, SDL_Keymod held = SDL_Keymod.SDL_KMOD_NONE, bool repeat = false)
    {
        // Only the key going down is sent, never its release. SDL copies the event into its queue,
        // so a local variable is enough.
        var key = new SDL_Event { key = new SDL_KeyboardEvent { type = SDL_EventType.SDL_EVENT_KEY_DOWN, key = code, mod = held, down = true, repeat = repeat } };
        SDL_PushEvent(&key);
    }

    /// <summary>
    /// A width and height of 0 leave the size to the window, which the tests of remembered sizes
    /// need, and a null gl leaves it the choice of how to draw. A missing display skips the test,
    /// but under CI the filter lets the exception through and the test fails.
    /// </summary>
    static Window Open(Stage stage, int width = 0, int height = 0, bool? gl = false)
    {
        try
        {
            return new Window(stage, "Test", width, height, gl);
        }
        catch (NoDisplayException e) when (Environment.GetEnvironmentVariable("CI") is null)
        {
            // Skip throws by itself; the throw below only shows that no path ends without a
            // window.
            Assert.Skip(e.Message);
            throw;
        }
    }

    static void Play(Window window, double seconds)
    {
        // The end is set in the stage's own time, which moves on as Step is called, so the last
        // frame may go a little beyond it.
        for (double until = window.Stage.Time.RealNow + seconds; window.Stage.Time.RealNow < until;) window.Step();
    }

    static SKColor Pixel(Window window, int x, int y)
    {
        // This is what the window says it has drawn, bars included; what really reaches the screen
        // is read with Desktop.PixelAt. The pixels are a view into the shot, so they are disposed
        // of before it.
        using var shot = window.Shoot();
        using var pixels = shot.PeekPixels();
        return pixels.GetPixelColor(x, y);
    }
}
