/*
 * Checks that Backstage runs work given to Soon while a hundred jobs given to Do are held up, and
 * that a failing job passes its exception to the awaiting caller but leaves later work running.
 */
using Zeza.Engine;

namespace Zeza.Tests;

public class BackstageTests
{
    [Fact]
    public async Task What_is_soon_seen_does_not_wait_for_what_is_made_for_later()
    {
        using var seen = new ManualResetEventSlim();
        // These jobs block until seen is set, so later cannot be complete at the assertion below.
        var later = Backstage.Do(Enumerable.Range(0, 100).ToArray(), _ => seen.Wait());
        bool wasThere = false;
        await Backstage.Soon(() => wasThere = Backstage.IsHere).WaitAsync(TimeSpan.FromSeconds(30), TestContext.Current.CancellationToken);
        Assert.True(wasThere && !later.IsCompleted);
        seen.Set();
        await later;
    }

    [Fact]
    public async Task A_picture_that_fails_does_not_end_the_thread_for_others()
    {
        for (int i = 0; i < 20; i++) await Assert.ThrowsAsync<InvalidOperationException>(() => Backstage.Soon(() => throw new InvalidOperationException()));
        await Backstage.Soon(() => { }).WaitAsync(TimeSpan.FromSeconds(30), TestContext.Current.CancellationToken);
    }
}
