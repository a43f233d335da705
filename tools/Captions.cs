using SkiaSharp;
using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>White letters for the sheets that tools draw.</summary>
internal sealed class Captions : IDisposable
{
    // The folder that a tool was given with --content may be the only one there is.
    readonly SKTypeface face = SKTypeface.FromFile(Path.Combine(new StageOptions().ContentFolder, "fonts", "NotoSans-Regular.ttf")) ?? SKTypeface.Default;
    readonly SKPaint ink = new() { Color = SKColors.White, IsAntialias = true };
    readonly SKFont font;

    public Captions(float size) => font = new SKFont(face, size);

    public void Write(SKCanvas canvas, string text, float x, float y, SKTextAlign align = SKTextAlign.Left) => canvas.DrawText(text, x, y, align, font, ink);

    public void Dispose()
    {
        font.Dispose();
        ink.Dispose();
        face.Dispose();
    }
}
