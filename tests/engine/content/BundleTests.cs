/*
 * Checks that unpacking a bundle copes with files another program holds open, and completes only
 * when the result can be read. The constructor packs one file, room.scene; each test then starts
 * Bundle.Unpack and uses Hold to play the other program.
 */
using Zeza.Engine;

namespace Zeza.Tests.Content;

/// <summary>Unpacks beside a program that holds new files.</summary>
public sealed class BundleTests : IDisposable
{
    readonly TestStage test = new();
    readonly string file, folder;

    public BundleTests()
    {
        (file, folder) = (Path.Combine(test.DataFolder, "bundle"), Path.Combine(test.DataFolder, "level"));
        Bundle.Pack(file, [("room.scene", [1])]);
    }

    static FileStream Hold(string file) => new(file, FileMode.Open, FileAccess.Read, FileShare.None);

    [Fact]
    public async Task A_bundle_that_is_held_is_waited_for()
    {
        File.WriteAllText(folder + ".part", "what couldn't be deleted the last time");
        using (var scanner = Hold(file))
        {
            await Assert.ThrowsAsync<HeldException>(() => Bundle.Unpack(file, folder));
            Assert.False(Directory.Exists(folder));

            // The first call gave up because the hold outlasted it; this one is still waiting when
            // the hold ends, so it must finish.
            var unpacking = Bundle.Unpack(file, folder);
            Assert.False(unpacking.IsCompleted);
            scanner.Dispose();
            await unpacking;
        }
        Assert.Equal([Path.Combine(folder, "room.scene")], Directory.GetFiles(folder));
    }

    [Fact]
    public async Task New_files_are_handed_over_when_they_can_be_read()
    {
        File.WriteAllText(folder, "keeps them from their place until one is held");
        var unpacking = Bundle.Unpack(file, folder);
        using (Hold(Directory.GetFiles(test.DataFolder, "room.scene", SearchOption.AllDirectories).Single()))
        {
            File.Delete(folder);
            while (!Directory.Exists(folder)) await Task.Delay(10, TestContext.Current.CancellationToken);
            // The folder is in place by now; the delay gives Unpack time to complete too early
            // while room.scene is still held.
            await Task.Delay(100, TestContext.Current.CancellationToken);
            Assert.False(unpacking.IsCompleted);
        }
        await unpacking;
    }

    public void Dispose() => test.Dispose();
}
