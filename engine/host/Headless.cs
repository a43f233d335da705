using System.Collections;
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Plays a stage without window, sound device and real time, frame for frame as a window would.</summary>
public sealed class Headless(Stage stage)
{
    readonly Fingers fingers = new(stage.Pointer);

    public Stage Stage => stage;

    /// <summary>How many pixels a canvas unit takes until the next picture. Who only touches things is quicker with few.</summary>
    public float Resolution { get => stage.Images.Resolution; set => stage.Images.Resolution = value; }

    /// <summary>Raised after each frame that is played here.</summary>
    public event Action? Played;

    public void Frame()
    {
        if (stage.Onlooker is { } look) look();
        else stage.Frame();
        Played?.Invoke();
    }

    public void Play(float seconds)
    {
        for (int frames = Clock.FramesIn(seconds); frames > 0 && !stage.Quitting; frames--) Frame();
    }

    /// <summary>Plays until something has come true; says whether it did in time.</summary>
    public bool PlayUntil(Func<bool> condition, float atMost)
    {
        for (double end = stage.Time.RealNow + atMost; !condition(); Frame())
            if (stage.Time.RealNow >= end || stage.Quitting) return false;
        return true;
    }

    /// <summary>Opens a scene and plays its first frame.</summary>
    /// <exception cref="InvalidOperationException">It can't be opened.</exception>
    public void Open(string scene)
    {
        var load = stage.Scenes.Load(scene);
        PlayUntil(() => load.Done, 60);
        if (load.Error is { } fault) throw new InvalidOperationException($"Scene {scene} can't be opened: {fault.Message}", fault);
        Frame();
    }

    public void Tap(Vec at) => Play(fingers.Tap(at));

    /// <summary>Presses at one place, goes to another in a quarter of a second and lets go there.</summary>
    public void Drag(Vec from, Func<Vec> to) => Play(fingers.Drag(from, to));

    public void Press(Vec at) => Play(fingers.Press(at));

    /// <summary>Goes there in a quarter of a second, pressed or not.</summary>
    public void MoveTo(Vec goal) => Play(fingers.MoveTo(goal));

    public void Release() => Play(fingers.Release());

    void Play(IEnumerable gesture)
    {
        foreach (var _ in gesture) Frame();
    }

    /// <summary>What a window of this size would show now.</summary>
    public SKImage Shoot(int width = 1280, int height = 720)
    {
        stage.Images.Resolution = Renderer.Fit(stage.Screen, new SKSizeI(width, height));
        var room = stage.Screen.Shown;
        var shot = stage.Screen.Shoot(width, height);
        if (stage.Screen.Shown == room) return shot;
        // Signs go by the room that a window has.
        shot.Dispose();
        Frame();
        return stage.Screen.Shoot(width, height);
    }

    public void Save(string file, int width = 1280, int height = 720)
    {
        using var shot = Shoot(width, height);
        using var png = shot.Encode(SKEncodedImageFormat.Png, 100);
        if (Path.GetDirectoryName(file) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        using var stream = File.Create(file);
        png.SaveTo(stream);
    }
}
