using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics.X86;

namespace Zeza.Engine;

/// <summary>Has the processor fetch pixels while it still works on others. It forgets all of them while the game sleeps, and waits longer for them than it blends.</summary>
internal static unsafe class Lookahead
{
    // In pixels: what is fetched together, and how far places may lie apart on a way that leans a little.
    const int Line = 16, Apart = 4;

    // In pixels: how much is on its way, and the largest image that the processor can hold on to.
    const int Fetched = 512, Holdable = 1 << 18;

    // In rows of the window.
    const int Soon = 2;

    /// <summary>How many rows should be expected before the first is needed: of narrow ones, more.</summary>
    public static int RowsOf(int width) => 1 + Fetched / width;

    /// <summary>For pixels that lie side by side.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Expect(uint* pixels, int count)
    {
        for (uint* end = pixels + count; pixels < end; pixels += Line) Sse.Prefetch0(pixels);
    }

    /// <summary>For what soon lies under a row of the window.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Expect(PixelBlock image, in ImageAxis across, in ImageAxis down, int left, int right, int y)
    {
        int x = (int)(across.At(left, y + Soon) * ImageAxis.Steps), fromTop = (int)(down.At(left, y + Soon) * ImageAxis.Steps);
        int stepX = (int)(across.PerColumn * Apart * ImageAxis.Steps), stepY = (int)(down.PerColumn * Apart * ImageAxis.Steps);
        for (; left < right; left += Apart, x += stepX, fromTop += stepY)
            Sse.Prefetch0((uint*)image.Start + (fromTop >> ImageAxis.Bits) * image.Pitch + (x >> ImageAxis.Bits));
    }

    /// <summary>Reads an image from its beginning to its end: to fetch it crosswise, as it lies when it is turned, takes twice as long.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Fetch(PixelBlock image)
    {
        int size = image.Height * image.Pitch;
        if (size > Holdable) return;
        uint* end = (uint*)image.Start + size;
        for (uint* at = (uint*)image.Start; at < end; at += Line) Volatile.Read(ref *at);
    }
}
