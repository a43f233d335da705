using System.Xml.Linq;
using SkiaSharp;

namespace Zeza.Engine.Art;

sealed partial class Sketcher
{
    /// <summary>A colour emoji, centred on x and y, dimmed to the mood and with an ink line round it.</summary>
    void Prop(XElement e, Manner manner)
    {
        float size = e.Number("size", 60), line = e.Number("ink", 2) / manner.Scale;
        using var wide = SKImageFilter.CreateDilate(line, line);
        using var ink = SKColorFilter.CreateBlendMode(kit.Mood.Colour("$ink"), SKBlendMode.SrcIn);
        using var outline = SKImageFilter.CreateColorFilter(ink, wide);
        using var dusk = SKColorFilter.CreateColorMatrix(Dim(e.Number("dim", 1)));
        using var dimmed = SKImageFilter.CreateColorFilter(dusk);
        using var filter = SKImageFilter.CreateMerge(outline, dimmed);
        using var layer = new SKPaint { ImageFilter = filter };

        canvas.Translate(e.Number("x"), e.Number("y"));
        canvas.RotateDegrees(e.Number("turn"));
        var area = SKRect.Create(-size * 0.55f, -size * 0.55f, size * 1.1f, size * 1.1f);
        canvas.SaveLayer(area, layer);
        canvas.Translate(0, size * 0.28f);
        EmojiFont.Draw(canvas, e.Value.Trim(), size * 0.8f, kit.Fonts);
        canvas.Restore();
        Cover(area, false);
    }

    /// <summary>Tints with the mood's dusk and takes some colour away, so that an emoji doesn't shine out of the picture.</summary>
    float[] Dim(float much)
    {
        var light = Mood.Mix(SKColors.White, kit.Mood.Colour("$dusk"), much);
        float grey = 0.1f * much, own = 1 - 2 * grey;
        var matrix = new float[20];
        foreach (var (row, channel) in new[] { light.Red, light.Green, light.Blue }.Index())
            for (int i = 0; i < 3; i++) matrix[row * 5 + i] = channel / 255f * (i == row ? own : grey);
        matrix[18] = 1;
        return matrix;
    }
}
