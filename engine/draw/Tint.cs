using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Colours what is drawn, without making anything anew while the colour stays the same.</summary>
internal sealed class Tint
{
    SKColor last = SKColors.White;
    SKColorFilter? filter;

    /// <summary>Multiplies with the colour but leaves its alpha aside; none for white.</summary>
    public SKColorFilter? For(Colour colour)
    {
        var wanted = colour.WithAlpha(1).ToSkia();
        if (wanted == last) return filter;
        filter?.Dispose();
        filter = wanted == SKColors.White ? null : SKColorFilter.CreateBlendMode(wanted, SKBlendMode.Modulate);
        last = wanted;
        return filter;
    }
}
