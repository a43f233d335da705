using System.Globalization;

namespace Zeza.Server;

/// <summary>The server's own time, always UTC, which tests can move apart from the machine's.</summary>
public sealed class ServerClock(TimeSpan offset)
{
    long last;

    public TimeSpan Offset { get; set; } = offset;

    /// <summary>The time at which it was stopped, if it was.</summary>
    public DateTime? StandsAt { get; set; }

    public DateTime Now => StandsAt ?? DateTime.UtcNow + Offset;

    /// <summary>The present time, later than every one given before, so that what is stamped keeps its order.</summary>
    public DateTime NextStamp()
    {
        while (true)
        {
            var before = Interlocked.Read(ref last);
            var next = Math.Max(Now.Ticks, before + 1);
            if (Interlocked.CompareExchange(ref last, next, before) == before) return new DateTime(next, DateTimeKind.Utc);
        }
    }

    internal Task Tell(HttpContext context) => Reply.Text(context, string.Create(CultureInfo.InvariantCulture,
        $"Current date and local time on this server is {Now:dd-MM-yyyy HH:mm:ss} (UTC)"));
}
