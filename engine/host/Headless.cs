using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Plays a stage without window, sound device and real time, frame for frame as a window would.</summary>
public sealed class Headless(Stage stage)
{
    readonly Renderer renderer = new(stage);

    public Stage Stage => stage;

    public void Play(float seconds)
    {
        for (int frames = (int)Math.Ceiling(seconds / Clock.Frame - 0.001); frames > 0 && !stage.Quitting; frames--) stage.Frame();
    }

    /// <summary>What a window of this size would show now.</summary>
    public SKImage Shoot(int width = 1280, int height = 720)
    {
        var size = new SKSizeI(width, height);
        stage.Images.Resolution = Renderer.Fit(stage.Screen, size);
        stage.Images.MakeReady(stage.Sight.Look());
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        renderer.Draw(surface.Canvas, size);
        return surface.Snapshot();
    }

    public void Save(string file, int width = 1280, int height = 720)
    {
        using var shot = Shoot(width, height);
        using var png = shot.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        png.SaveTo(stream);
    }
}
