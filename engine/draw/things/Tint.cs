using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Colours what is drawn, without making anything anew while the colour stays the same.</summary>
internal sealed class Tint
{
    // Most of the way to a warm grey.
    static readonly SKColorFilter Greyed = SKColorFilter.CreateColorMatrix(
    [
        0.31f, 0.42f, 0.05f, 0, 0.04f,
        0.13f, 0.58f, 0.05f, 0, 0.03f,
        0.13f, 0.40f, 0.20f, 0, 0.03f,
        0, 0, 0, 1, 0,
    ]);

    SKColor last = SKColors.White;
    bool pale;
    SKColorFilter? filter;

    /// <summary>Multiplies with the colour but leaves its alpha aside; none for white.</summary>
    /// <param name="pale">Takes most of the colour away afterwards.</param>
    public SKColorFilter? For(Colour colour, bool pale = false)
    {
        var wanted = colour.WithAlpha(1).ToSkia();
        if (wanted == last && pale == this.pale) return filter;
        (last, this.pale) = (wanted, pale);
        if (filter != Greyed) filter?.Dispose();
        var tint = wanted == SKColors.White ? null : SKColorFilter.CreateBlendMode(wanted, SKBlendMode.Modulate);
        filter = !pale ? tint : tint is null ? Greyed : SKColorFilter.CreateCompose(Greyed, tint);
        return filter;
    }
}
