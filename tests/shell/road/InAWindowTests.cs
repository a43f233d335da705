/*
 * Plays the way from the splash to the first level in a real window, with real mouse clicks and by
 * the wall clock. Click waits until a button rests, clicks it and waits until it is gone; Until
 * steps the window frame by frame and, after each step, also clears away the pause page that comes
 * when the window loses the front. PlaceOf tells both where a thing can be clicked and whether it
 * can be.
 */
using System.Diagnostics;
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>The game as a new player starts it: in a window, in real time, with a mouse.</summary>
public sealed class InAWindowTests : IDisposable
{
    const int Width = 1280, Height = 720;

    readonly Stage stage = Game.Begin(new StageOptions { DataFolder = Directory.CreateTempSubdirectory("zeza-game-").FullName, Language = "en" });

    public void Dispose()
    {
        // The stage goes first, because files that it still has open could keep the folder from
        // being deleted.
        stage.Kill();
        Directory.Delete(stage.Options.DataFolder, recursive: true);
    }

    [Fact]
    public void Clicks_lead_from_the_splash_into_the_first_level()
    {
        using var screen = OneScreen.Take();
        Window window;
        try
        {
            window = new Window(stage, "Zeza", Width, Height);
        }
        catch (NoDisplayException e) when (Environment.GetEnvironmentVariable("CI") is null)
        {
            Assert.Skip(e.Message);
            // Skip has thrown already; without the return the compiler would take window for
            // unassigned below.
            return;
        }
        using var _ = window;
        stage.Scenes.Load(Game.FirstScene);
        foreach (string way in new[] { "accept", "languages/continue", "only-when-asked", "difficulty/beginner", "bonus/collect", "desk-page/play" }) Click(window, way);
        Until(window, () => stage.Scenes.Main?.Name == "Zeza_396", "the level");
        Until(window, () => new Finder(stage).Sees("cut-office"), "its opening");
    }

    void Click(Window window, string thing)
    {
        Vec at = default, before;
        // Pages slide in.
        Until(window, () =>
        {
            (before, at) = (at, PlaceOf(thing) ?? default);
            // Ready when two looks in a row, one frame apart, find the same place. At x 300, 290,
            // 290 the third look is the first to pass; a thing out of reach gives default and
            // never passes.
            return at != default && at == before;
        }, thing);
        // The stage counts from its middle with y upwards, the mouse from the upper left corner
        // with y downwards: (100, 50) becomes (740, 310).
        Mouse.Click(Width / 2 + at.X, Height / 2 - at.Y);
        // Waiting for the thing to go proves that the click was taken, and keeps the next click
        // from landing on a page that is leaving.
        Until(window, () => PlaceOf(thing) is null, $"the end of {thing}");
    }

    // Another program's window may come to the front at any time; the game waits until the player is back.
    static void ComeBack(Window window, Vec goOn)
    {
        Mouse.Click(Width / 2 + goOn.X, Height / 2 - goOn.Y);
        for (int frame = 0; frame < 30; frame++) window.Step();
    }

    Vec? PlaceOf(string thing)
    {
        var finder = new Finder(stage);
        // Null stands for hidden as well as for shown but out of reach, such as under another
        // page.
        return finder.Sees(thing) ? finder.Reach(finder.Thing(thing)) : null;
    }

    // Names the buttons that can be clicked instead.
    string Seen => string.Join(", ", stage.Find.All<Button>().Where(button => button.Usable && new Finder(stage).Reach(button.Object) is not null).Select(button => button.Object.Path));

    void Until(Window window, Func<bool> done, string what)
    {
        var clock = Stopwatch.StartNew();
        while (!done())
        {
            // The limit is checked before each frame and holds for one wait, not for the whole
            // test.
            Assert.True(clock.Elapsed.TotalSeconds < 60, $"{what} doesn't come; there are {Seen}");
            window.Step();
            if (PlaceOf("data/pause/go-on") is { } goOn) ComeBack(window, goOn);
        }
    }
}
