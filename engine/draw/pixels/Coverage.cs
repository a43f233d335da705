using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Where a picture has anything to show. Most layers are as large as the scene and nearly empty, and blending nothing takes as long as blending something.</summary>
internal static class Coverage
{
    // Smoothing reads beyond a part's edge, further in copies that were made smaller.
    const int Cell = 64, Margin = 24;

    /// <summary>How much smaller a copy may be for the same parts to hold.</summary>
    public const int MostShrunk = 8;

    // More parts, or parts that leave less out, aren't worth their clips.
    const int MostParts = 32;
    const float MostCovered = 0.8f;

    /// <summary>The parts that aren't empty, in shares of the width and height; they don't overlap. None if it is best drawn as a whole.</summary>
    public static SKRect[]? Of(SKImage image)
    {
        using var pixels = image.PeekPixels();
        if (pixels is not { BytesPerPixel: sizeof(uint) } || image.Width < 2 * Cell && image.Height < 2 * Cell) return null;
        var parts = new List<SKRectI>();
        int above = 0;
        for (int top = 0; top < image.Height; top += Cell)
        {
            int first = parts.Count;
            AddRow(parts, pixels, top);
            if (JoinRows(parts, above, first)) continue;
            above = first;
        }
        long covered = parts.Sum(part => (long)part.Width * part.Height);
        if (parts.Count > MostParts || covered > MostCovered * image.Width * image.Height) return null;
        return [.. parts.Select(part => new SKRect(
            (float)part.Left / image.Width, (float)part.Top / image.Height, (float)part.Right / image.Width, (float)part.Bottom / image.Height))];
    }

    static void AddRow(List<SKRectI> parts, SKPixmap pixels, int top)
    {
        int bottom = Math.Min(top + Cell, pixels.Height), first = parts.Count;
        for (int left = 0; left < pixels.Width; left += Cell)
        {
            int right = Math.Min(left + Cell, pixels.Width);
            if (IsEmpty(pixels, left - Margin, top - Margin, right + Margin, bottom + Margin)) continue;
            if (parts.Count > first && parts[^1].Right == left) parts[^1] = parts[^1] with { Right = right };
            else parts.Add(new SKRectI(left, top, right, bottom));
        }
    }

    static bool IsEmpty(SKPixmap pixels, int left, int top, int right, int bottom)
    {
        (left, top, right, bottom) = (Math.Max(0, left), Math.Max(0, top), Math.Min(pixels.Width, right), Math.Min(pixels.Height, bottom));
        var all = MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan());
        int pitch = pixels.RowBytes / sizeof(uint);
        for (int y = top; y < bottom; y++)
            if (all.Slice(y * pitch + left, right - left).ContainsAnyExcept(0u)) return false;
        return true;
    }

    /// <summary>Makes the row above higher if the last one has the same parts.</summary>
    static bool JoinRows(List<SKRectI> parts, int above, int first)
    {
        int count = parts.Count - first;
        if (count == 0 || count != first - above) return false;
        for (int i = 0; i < count; i++)
            if ((parts[above + i].Left, parts[above + i].Right, parts[above + i].Bottom) != (parts[first + i].Left, parts[first + i].Right, parts[first + i].Top)) return false;
        for (int i = 0; i < count; i++) parts[above + i] = parts[above + i] with { Bottom = parts[first + i].Bottom };
        parts.RemoveRange(first, count);
        return true;
    }
}
