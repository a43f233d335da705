using Zeza.Engine;

namespace Zeza.Tests.Content;

public sealed class BundleTests : IDisposable
{
    readonly TestStage test = new();

    [Fact]
    public async Task A_bundle_that_another_program_holds_is_waited_for()
    {
        string file = Path.Combine(test.DataFolder, "bundle"), folder = Path.Combine(test.DataFolder, "level");
        Bundle.Pack(file, [("room.scene", [1])]);
        File.WriteAllText(folder + ".part", "what couldn't be deleted the last time");
        using (var scanner = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.None))
        {
            await Assert.ThrowsAsync<HeldException>(() => Bundle.Unpack(file, folder));
            Assert.False(Directory.Exists(folder));

            var unpacking = Bundle.Unpack(file, folder);
            Assert.False(unpacking.IsCompleted);
            scanner.Dispose();
            await unpacking;
        }
        Assert.Equal([Path.Combine(folder, "room.scene")], Directory.GetFiles(folder));
    }

    public void Dispose() => test.Dispose();
}
