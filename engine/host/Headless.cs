using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Plays a stage without window, sound device and real time, frame for frame as a window would.</summary>
public sealed class Headless(Stage stage)
{
    public Stage Stage => stage;

    public void Play(float seconds)
    {
        for (int frames = (int)Math.Ceiling(seconds / Clock.Frame - 0.001); frames > 0 && !stage.Quitting; frames--) stage.Frame();
    }

    /// <summary>Plays until something has come true; says whether it did in time.</summary>
    public bool PlayUntil(Func<bool> condition, float atMost)
    {
        for (double end = stage.Time.RealNow + atMost; !condition(); stage.Frame())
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
        stage.Frame();
    }

    public void Tap(Vec at)
    {
        stage.Pointer.Move(at);
        stage.Frame();
        stage.Pointer.Press(at);
        Play(3 * Clock.Frame);
        stage.Pointer.Release(at);
        Play(2 * Clock.Frame);
    }

    /// <summary>Presses at one place, goes to another in a quarter of a second and lets go there.</summary>
    public void Drag(Vec from, Func<Vec> to)
    {
        const int frames = 15;
        stage.Pointer.Move(from);
        stage.Frame();
        stage.Pointer.Press(from);
        stage.Frame();
        Vec goal;
        try { goal = to(); }
        catch
        {
            stage.Pointer.Release(from); // Whoever goes on after that isn't still holding something.
            throw;
        }
        for (int i = 1; i <= frames; i++)
        {
            stage.Pointer.Move(Vec.Lerp(from, goal, i / (float)frames));
            stage.Frame();
        }
        stage.Pointer.Release(goal);
        Play(2 * Clock.Frame);
    }

    /// <summary>What a window of this size would show now.</summary>
    public SKImage Shoot(int width = 1280, int height = 720)
    {
        stage.Images.Resolution = Renderer.Fit(stage.Screen, new SKSizeI(width, height));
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
