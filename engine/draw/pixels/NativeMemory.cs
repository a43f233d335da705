using System.Runtime.InteropServices;
using SkiaSharp;
using Allocation = System.Runtime.InteropServices.NativeMemory;

namespace Zeza.Engine;

/// <summary>The memory that pixels lie in, outside of the collector's.</summary>
internal static class NativeMemory
{
    const int LeastOfItsOwn = -3, Megabyte = 1 << 20, LargePage = 2 * Megabyte, InLargePages = 14;

    static int due;

    /// <summary>Has large pictures leave the process when they are dropped; Linux would keep their memory for later, in ever more pieces: after twelve levels twice as much.</summary>
    public static void ReturnEarly() => AskLibrary(() => mallopt(LeastOfItsOwn, Megabyte));

    /// <summary>Gives the machine what dropped pictures took, a little later and in the background.</summary>
    public static async Task GiveBack()
    {
        if (Interlocked.Exchange(ref due, 1) == 1) return;
        // New pictures need the processor more.
        await Task.Delay(1000).ConfigureAwait(false);
        due = 0; // What is dropped from now on needs a turn of its own.
        // The collector doesn't see the pictures' memory and wouldn't hurry.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        await Task.Delay(1000).ConfigureAwait(false);
        AskLibrary(() => malloc_trim(0));
    }

    /// <summary>A bitmap to be filled. Linux hands out memory in small pages, which takes longer than painting a whole screen, unless it is asked for large ones.</summary>
    public static unsafe SKBitmap Bitmap(SKImageInfo info)
    {
        if (info.BytesSize < LargePage || !OperatingSystem.IsLinux()) return new SKBitmap(info);
        var pixels = (nint)Allocation.AlignedAlloc((nuint)info.BytesSize, LargePage);
        AskLibrary(() => madvise(pixels, info.BytesSize / LargePage * LargePage, InLargePages));
        var bitmap = new SKBitmap();
        bitmap.InstallPixels(info, pixels, info.RowBytes, (address, _) => Allocation.AlignedFree((void*)address));
        return bitmap;
    }

    /// <summary>Room for bytes that are needed for a moment. The runtime's pool of arrays would keep it for ever, for each thread and size.</summary>
    public static unsafe SKData Room(int length, out Span<byte> bytes)
    {
        var room = SKData.Create(length);
        bytes = new Span<byte>((void*)room.Data, length);
        return room;
    }

    static void AskLibrary(Func<int> request)
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _ = request();
        }
        catch (Exception e) when (e is EntryPointNotFoundException or DllNotFoundException)
        {
            // Another C library, with ways of its own.
        }
    }

    [DllImport("libc")]
    static extern int mallopt(int parameter, int value);

    [DllImport("libc")]
    static extern int malloc_trim(nint rest);

    [DllImport("libc")]
    static extern int madvise(nint start, nint length, int advice);
}
