namespace Zeza.Engine;

/// <summary>Has the garbage collector do its work between two frames; left to itself it comes in the middle of one.</summary>
public static class Sweeper
{
    // By itself it comes after twice as much, at the earliest.
    const long Worthwhile = 2 << 20;

    // In milliseconds; it mostly takes two.
    const double Enough = 6;

    static (int Collections, long Allocated) last;

    /// <param name="left">The milliseconds until the next frame.</param>
    public static void Sweep(double left)
    {
        if (left < Enough) return;
        if (GC.CollectionCount(0) != last.Collections) Note();
        if (GC.GetTotalAllocatedBytes() - last.Allocated < Worthwhile) return;
        GC.Collect(0);
        Note();
    }

    static void Note() => last = (GC.CollectionCount(0), GC.GetTotalAllocatedBytes());
}
