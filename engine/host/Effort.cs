using System.Diagnostics;

namespace Zeza.Engine;

/// <summary>Tells whoever measures frames what their time went into.</summary>
public static class Effort
{
    /// <summary>Hears what was done, on what, and how many milliseconds it took. It is called on whichever thread did it.</summary>
    public static Action<string, object?, double>? Heard { get; set; }

    /// <summary>Something that may take long begins now; it ends when the answer is disposed of.</summary>
    /// <remarks>What no frame waits for doesn't count.</remarks>
    internal static Span Of(string what, object? on = null) => new(what, on, Heard is null || Backstage.IsHere || Thread.CurrentThread.IsThreadPoolThread ? 0 : Stopwatch.GetTimestamp());

    internal readonly record struct Span(string What, object? On, long Begun) : IDisposable
    {
        public void Dispose()
        {
            if (Begun != 0) Heard?.Invoke(What, On, Stopwatch.GetElapsedTime(Begun).TotalMilliseconds);
        }
    }
}
