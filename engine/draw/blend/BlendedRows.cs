using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using System.Runtime.Intrinsics.X86;
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Blends an image into a window row by row, four pixels at a time.</summary>
internal readonly unsafe struct BlendedRows(PixelBlock image, ImageAxis across, ImageAxis down, SKColor colour)
{
    const int Bits = ImageAxis.Bits, Steps = ImageAxis.Steps;

    readonly uint* pixels = (uint*)image.Start;
    readonly int pitch = image.Pitch;
    readonly Vector256<short> tint = Tint(colour, image.Order);

    /// <summary>Blends pixels that have all their neighbours, a multiple of four.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void BlendMiddle(uint* row, int left, int right, int y)
    {
        int stepX = (int)MathF.Round(across.PerColumn * Steps), stepY = (int)MathF.Round(down.PerColumn * Steps);
        int x = (int)((across.At(left, y) - 0.5f) * Steps), fromTop = (int)((down.At(left, y) - 0.5f) * Steps);
        if (stepY == 0 && stepX is > 0 and < 2 * Steps && image.Width >= Vector256<uint>.Count) BlendLevel(row + left, row + right, x, stepX, fromTop);
        else BlendTurned(row + left, row + right, x, stepX, fromTop, stepY);
    }

    /// <summary>All neighbours lie in the same two rows of the image, at most eight in each.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void BlendLevel(uint* to, uint* end, int x, int step, int y)
    {
        uint* upperRow = pixels + (y >> Bits) * pitch, lowerRow = upperRow + pitch;
        var neighbours = Vector256.Create(x) + Vector256.Create(0, 0, 1, 1, 2, 2, 3, 3) * step + Vector256.Create(0, 1, 0, 1, 0, 1, 0, 1) * Steps;
        var (shareRight, shareLower) = (Shares(x, step), Vector256.Create((ushort)y));
        for (; to < end; to += 4, x += 4 * step)
        {
            int first = Math.Min(x >> Bits, image.Width - Vector256<uint>.Count);
            var order = (neighbours >> Bits) - Vector256.Create(first);
            var upper = Avx2.PermuteVar8x32(Vector256.Load(upperRow + first).AsInt32(), order);
            var lower = Avx2.PermuteVar8x32(Vector256.Load(lowerRow + first).AsInt32(), order);
            BlendOver(Mix(upper.AsByte(), lower.AsByte(), shareRight, shareLower), to);
            neighbours += Vector256.Create(4 * step);
            shareRight += Vector256.Create((ushort)(4 * step));
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void BlendTurned(uint* to, uint* end, int startX, int stepX, int startY, int stepY)
    {
        var count = Vector128.Create(0, 1, 2, 3);
        var (x, y) = (Vector128.Create(startX) + count * stepX, Vector128.Create(startY) + count * stepY);
        var (shareRight, shareLower) = (Shares(startX, stepX), Shares(startY, stepY));
        for (; to < end; to += 4)
        {
            var (upper, lower) = Pick(x, y);
            // Most of what turns is empty: spokes, leaves, the corners around a wheel.
            if ((upper | lower) != Vector256<byte>.Zero) BlendOver(Mix(upper, lower, shareRight, shareLower), to);
            x += Vector128.Create(4 * stepX);
            y += Vector128.Create(4 * stepY);
            shareRight += Vector256.Create((ushort)(4 * stepX));
            shareLower += Vector256.Create((ushort)(4 * stepY));
        }
    }

    /// <summary>Blends pixels that may lie over the image's edges.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void BlendEdge(uint* row, int left, int right, int y)
    {
        for (int x = left; x < right; x += 4)
        {
            var (fromLeft, fromTop) = (across.FourAt(x, y), down.FourAt(x, y));
            var covered = Vector128.ConvertToInt32Native(across.Covered(fromLeft) * down.Covered(fromTop) * short.MaxValue);
            var (nearX, nearY) = (across.Within(fromLeft), down.Within(fromTop));
            var (upper, lower) = Pick(nearX, nearY);
            if ((upper | lower) == Vector256<byte>.Zero) continue;
            var colours = Avx2.MultiplyHighRoundScale(Mix(upper, lower, Spread(nearX), Spread(nearY)), Spread(covered).AsInt16());
            // What lies beside the row isn't even read.
            var some = Vector128.LessThan(Vector128.Create(0, 1, 2, 3), Vector128.Create(right - x));
            var four = Avx2.MaskLoad((int*)row + x, some);
            BlendOver(colours, (uint*)&four);
            Avx2.MaskStore((int*)row + x, some, four);
        }
    }

    /// <summary>What four pixels are mixed from, anywhere in the image: two neighbours each above and below.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    (Vector256<byte> Upper, Vector256<byte> Lower) Pick(Vector128<int> x, Vector128<int> y)
    {
        var places = (y >> Bits) * pitch + (x >> Bits);
        uint* one = pixels + places[0], two = pixels + places[1], three = pixels + places[2], four = pixels + places[3];
        var upper = Vector256.Create(*(ulong*)one, *(ulong*)two, *(ulong*)three, *(ulong*)four);
        var lower = Vector256.Create(*(ulong*)(one + pitch), *(ulong*)(two + pitch), *(ulong*)(three + pitch), *(ulong*)(four + pitch));
        return (upper.AsByte(), lower.AsByte());
    }

    /// <summary>Four pixels, 64 for each step of a channel, mixed from their neighbours.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector256<short> Mix(Vector256<byte> upper, Vector256<byte> lower, Vector256<ushort> shareRight, Vector256<ushort> shareLower)
    {
        // Each channel of the left neighbour comes beside that of the right one, and so do their shares.
        var pairs = Vector256.Create((byte)0, 4, 1, 5, 2, 6, 3, 7, 8, 12, 9, 13, 10, 14, 11, 15, 0, 4, 1, 5, 2, 6, 3, 7, 8, 12, 9, 13, 10, 14, 11, 15);
        var shares = ((shareRight >> 10) * 255 + Vector256.Create((ushort)64)).AsSByte();
        var above = Avx2.MultiplyAddAdjacent(Avx2.Shuffle(upper, pairs), shares);
        var below = Avx2.MultiplyAddAdjacent(Avx2.Shuffle(lower, pairs), shares);
        return above + Avx2.MultiplyHighRoundScale(below - above, (shareLower >> 1).AsInt16());
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    void BlendOver(Vector256<short> colours, uint* to)
    {
        var alphas = Vector256.Create((byte)6, 7, 6, 7, 6, 7, 6, 7, 14, 15, 14, 15, 14, 15, 14, 15, 6, 7, 6, 7, 6, 7, 6, 7, 14, 15, 14, 15, 14, 15, 14, 15);
        colours = Avx2.MultiplyHighRoundScale(colours, tint);
        var alpha = Avx2.Shuffle(colours.AsByte(), alphas).AsInt16();
        var under = Avx2.ConvertToVector256Int16((byte*)to);
        colours += under - Avx2.MultiplyHighRoundScale(under, alpha << 7 | alpha >> 1);
        Sse2.PackUnsignedSaturate(colours.GetLower(), colours.GetUpper()).Store((byte*)to);
    }

    /// <summary>How much four pixels take of their right or lower neighbours, once for each channel: the lower halves of their places, which may run over.</summary>
    static Vector256<ushort> Shares(int start, int step) =>
        Vector256.Create((ushort)start) + Vector256.Create((ushort)0, 0, 0, 0, 1, 1, 1, 1, 2, 2, 2, 2, 3, 3, 3, 3) * (ushort)step;

    /// <summary>The lower half of each number, once for each channel.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector256<ushort> Spread(Vector128<int> four) => Avx2.Shuffle(Vector256.Create(four, four).AsByte(),
        Vector256.Create((byte)0, 1, 0, 1, 0, 1, 0, 1, 4, 5, 4, 5, 4, 5, 4, 5, 8, 9, 8, 9, 8, 9, 8, 9, 12, 13, 12, 13, 12, 13, 12, 13)).AsUInt16();

    /// <summary>What the channels are multiplied with: 512 takes the 64 away again.</summary>
    static Vector256<short> Tint(SKColor colour, SKColorType order)
    {
        var (first, third) = order == SKColorType.Bgra8888 ? (colour.Blue, colour.Red) : (colour.Red, colour.Blue);
        short Of(int channel) => (short)MathF.Round(512 * channel * colour.Alpha / (255f * 255));
        var four = Vector64.Create(Of(first), Of(colour.Green), Of(third), Of(255)).AsUInt64();
        return Vector256.Create(four[0]).AsInt16();
    }
}
