using System.Diagnostics;
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>A guest's game in a process of its own, so that what it takes of the machine is all its own.</summary>
public sealed class GuestElsewhere
{
    const string Host = "ZEZA_GUEST_OF", Answer = "At most, in MB: ";

    static readonly string[] pages = ["go-friends", "go-chat", "go-challenge", "go-borrow", "go-rank", "go-board"];

    /// <summary>Has it open every page that asks its host, and gives how many MB it took at most.</summary>
    public static async Task<int> Peak(string host)
    {
        using var guest = AnotherProcess.Start(Host, host, "-explicit", "only", "-method", $"*.{nameof(GuestElsewhere)}.{nameof(Play)}");
        string said = await guest.StandardOutput.ReadToEndAsync();
        return said.Split(Answer) is [_, var rest] ? int.Parse(rest.Split('\n')[0]) : throw new InvalidOperationException(said);
    }

    // Only the other process plays it.
    [Fact(Explicit = true)]
    public void Play()
    {
        LoggedErrors.AllowOutage();
        using var guest = new MenuRun(new Uri(Environment.GetEnvironmentVariable(Host)!), account: "Ada");
        guest.Enter(record => (record.PlayerSessionCount, guest.Data.userData.PlayerID) = (1, "1"));
        foreach (string page in pages)
        {
            for (int tries = 0; !CanReach(guest, page) && tries < 20; tries++) guest.Do("key back; wait 0.5"); // through pages and notices
            guest.Do($"tap {page}");
            for (var clock = Stopwatch.StartNew(); clock.Elapsed < TimeSpan.FromSeconds(0.5); Thread.Sleep(5)) guest.Stage.Frame();
        }
        using var process = Process.GetCurrentProcess();
        Console.WriteLine($"{Answer}{process.PeakWorkingSet64 >> 20}");
    }

    static bool CanReach(MenuRun guest, string thing) =>
        new Finder(guest.Stage) is var finder && finder.Shown(thing).Any() && finder.Reach(finder.Thing(thing)) is not null;
}
