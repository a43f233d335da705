namespace Zeza.Tests;

/// <summary>The screen, for a test that needs it alone: the projects' tests run side by side, and who arranges windows moves those of others, too.</summary>
static class OneScreen
{
    static readonly TimeSpan longest = TimeSpan.FromMinutes(3);

    /// <summary>Waits until nobody else has it, and keeps it until the answer is disposed of.</summary>
    public static IDisposable Take()
    {
        FileStream? held = null;
        Assert.True(SpinWait.SpinUntil(() => (held = TryTake()) is not null, longest), "The screen stays taken.");
        return held!;
    }

    static FileStream? TryTake()
    {
        try
        {
            return new FileStream(Path.Combine(Path.GetTempPath(), "zeza-test-screen"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException)
        {
            Thread.Sleep(50);
            return null;
        }
    }
}
