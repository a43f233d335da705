using SkiaSharp;

namespace Zeza.Engine;

/// <summary>What the player looks at, in canvas units whatever the window; (0, 0) is its middle.</summary>
public sealed class Screen
{
    readonly Stage stage;

    internal Screen(Stage stage) => this.stage = stage;

    /// <summary>Whether the screen stands upright, as some games want it.</summary>
    public bool Portrait { get; set; }

    public Vec Size => Portrait ? new Vec(720, 1280) : new Vec(1280, 720);

    /// <summary>How much the window shows: more than <see cref="Size"/> beside an upright screen in a wide window.</summary>
    public Vec Shown { get => field.Y == Size.Y ? field : Size; internal set; } // Turned, it hasn't been drawn yet.

    public Vec LowerLeft => -Size / 2;
    public Vec UpperRight => Size / 2;

    /// <summary>What can be seen now, as a PNG file of the size it is shown in, without transparency.</summary>
    public byte[] TakePicture()
    {
        using var shot = Shoot((int)MathF.Round(Size.X * stage.Images.Resolution), (int)MathF.Round(Size.Y * stage.Images.Resolution));
        using var pixels = shot.PeekPixels()!.WithAlphaType(SKAlphaType.Opaque);
        using var png = pixels.Encode(SKEncodedImageFormat.Png, 100)!;
        return png.ToArray();
    }

    internal SKImage Shoot(int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        new Renderer(stage.Seen).Draw(surface.Canvas, new SKSizeI(width, height));
        return surface.Snapshot();
    }
}
