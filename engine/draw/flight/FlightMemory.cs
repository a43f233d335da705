using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Keeps the memory of flights for the next ones: the system may take longer to hand out new than the drawing takes.</summary>
internal static class FlightMemory
{
    // For a room, a close-up, what opens in it, and one that is drawn small at first.
    const int Most = 4;

    static readonly Lock busy = new();
    static readonly Stack<SKBitmap> spare = new(Most);
    static int size;

    /// <summary>Has memory ready for flights as large as a window, a little later.</summary>
    public static Task Provide(SKImageInfo window)
    {
        lock (busy)
        {
            if (window.BytesSize <= size) return Task.CompletedTask;
            size = window.BytesSize;
            while (spare.TryPop(out var tooSmall)) tooSmall.Dispose();
        }
        return Task.Run(() =>
        {
            for (int i = 0; i < Most; i++)
            {
                var room = NativeMemory.Bitmap(window);
                room.Erase(SKColors.Transparent); // Only what has been written to is really there.
                Keep(room);
            }
        });
    }

    /// <summary>A bitmap to be filled.</summary>
    public static SKBitmap Bitmap(SKImageInfo info)
    {
        SKBitmap? room;
        lock (busy)
            if (info.BytesSize > size || !spare.TryPop(out room)) return NativeMemory.Bitmap(info);
        var bitmap = new SKBitmap();
        bitmap.InstallPixels(info, room.GetPixels(), info.RowBytes, (_, _) => Keep(room));
        return bitmap;
    }

    static void Keep(SKBitmap room)
    {
        lock (busy)
            if (room.ByteCount >= size && spare.Count < Most)
            {
                spare.Push(room);
                return;
            }
        room.Dispose();
    }
}
