using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using System.Runtime.Intrinsics.X86;
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Blends an image that lies pixel for pixel on what is below it.</summary>
internal static unsafe class FittingRows
{
    const int AtOnce = 8;

    /// <param name="aside">From the columns below to the image's.</param>
    /// <param name="down">From the rows below to the image's.</param>
    /// <param name="tint">Multiplies with the image.</param>
    /// <param name="clip">What may be drawn on.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Blend(PixelBlock image, int aside, int down, SKColor tint, PixelBlock below, SKRectI clip)
    {
        if (tint.Alpha == 0) return;
        clip = SKRectI.Intersect(clip, SKRectI.Create(-aside, -down, image.Width, image.Height));
        var shares = tint == SKColors.White ? default : Shares(tint, image.Order);
        if (clip.Width <= 0) return;
        for (int y = clip.Top; y < clip.Bottom; y++)
        {
            uint* from = (uint*)image.Start + (y + down) * (nint)image.Pitch + clip.Left + aside, to = (uint*)below.Start + y * (nint)below.Pitch + clip.Left;
            if (image.IsOpaque && shares == default) Buffer.MemoryCopy(from, to, clip.Width * sizeof(uint), clip.Width * sizeof(uint));
            else BlendRow(from, to, clip.Width, shares);
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void BlendRow(uint* from, uint* to, int count, Vector256<short> shares)
    {
        for (; count >= AtOnce; count -= AtOnce, from += AtOnce, to += AtOnce) BlendOver(Vector256.Load(from), to, shares);
        if (count == 0) return;
        // What lies beside the row isn't even read.
        var some = Vector256.LessThan(Vector256.Create(0, 1, 2, 3, 4, 5, 6, 7), Vector256.Create(count));
        var last = Avx2.MaskLoad((int*)to, some).AsUInt32();
        BlendOver(Avx2.MaskLoad((int*)from, some).AsUInt32(), (uint*)&last, shares);
        Avx2.MaskStore((int*)to, some, last.AsInt32());
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static void BlendOver(Vector256<uint> over, uint* to, Vector256<short> shares)
    {
        if (over == Vector256<uint>.Zero) return;
        if (shares != default) over = Multiply(over, shares);
        if (Vector256.GreaterThanOrEqualAll(over, Vector256.Create(0xFF000000)))
        {
            over.Store(to);
            return;
        }
        // 256 and not 255: as the library does, or what is mended would differ from what was there.
        var rest = Vector256.Create(256u) - (over >> 24);
        var through = (rest | rest << 16).AsUInt16();
        var (under, odd) = (Vector256.Load(to), Vector256.Create((ushort)0xFF));
        var low = (under.AsUInt16() & odd) * through >> 8;
        var high = (under.AsUInt16() >> 8) * through & ~odd;
        (over + (low | high).AsUInt32()).Store(to);
    }

    static Vector256<uint> Multiply(Vector256<uint> over, Vector256<short> shares)
    {
        var (lower, upper) = (Half(over.GetLower(), shares), Half(over.GetUpper(), shares));
        // Packing works within each half of a vector.
        return Avx2.Permute4x64(Avx2.PackUnsignedSaturate(lower, upper).AsUInt64(), 0b11_01_10_00).AsUInt32();

        static Vector256<short> Half(Vector128<uint> four, Vector256<short> shares) =>
            Avx2.MultiplyHighRoundScale(Avx2.ConvertToVector256Int16(four.AsByte()) << 7, shares) + Vector256.Create((short)64) >> 7;
    }

    /// <summary>What each channel is multiplied with.</summary>
    static Vector256<short> Shares(SKColor colour, SKColorType order)
    {
        var (first, third) = order == SKColorType.Bgra8888 ? (colour.Blue, colour.Red) : (colour.Red, colour.Blue);
        short Of(int channel) => (short)MathF.Round(short.MaxValue * channel * colour.Alpha / (255f * 255));
        var four = Vector64.Create(Of(first), Of(colour.Green), Of(third), Of(255)).AsUInt64();
        return Vector256.Create(four[0]).AsInt16();
    }
}
