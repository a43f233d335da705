using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Turns a draw list into pixels strip by strip, so that it can be spread over several pictures.</summary>
/// <param name="pixels">Those of the place; what lies outside of the areas stays as it is.</param>
internal sealed class FlightStrips(DrawList drawList, SKBitmap pixels, SKRectI place, List<SKRectI> areas) : IDisposable
{
    const int StripHeight = 32;

    int done;

    int Strips => (place.Height + StripHeight - 1) / StripHeight;

    public bool IsDone => done >= Strips;

    public void GoOn(int strips = int.MaxValue)
    {
        int first = done;
        done += Math.Min(strips, Strips - done);
        Crew.Do(done - first, number => Draw(first + number));
    }

    void Draw(int strip)
    {
        int top = strip * StripHeight;
        var part = SKRectI.Create(place.Left, place.Top + top, place.Width, Math.Min(StripHeight, place.Height - top));
        if (!areas.Exists(part.IntersectsWith)) return;
        var info = pixels.Info;
        using var easel = new PixelEasel(info.WithSize(part.Width, part.Height), pixels.GetPixels() + top * info.RowBytes, info.RowBytes).At(part.Left, part.Top);
        foreach (var area in areas)
        {
            if (!area.IntersectsWith(part)) continue;
            int before = easel.Canvas.Save();
            easel.Canvas.ClipRect(area);
            easel.Canvas.Clear(SKColors.Transparent);
            drawList.DrawOn(easel, SKRectI.Intersect(area, part));
            easel.Canvas.RestoreToCount(before);
        }
    }

    public void Dispose() => drawList.Dispose();
}
