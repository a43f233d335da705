/*
 * Checks that a run begun inside another with BeginInner starts from the outer run's files and
 * leaves no trace in it. Counter writes its count to a per-run value, to the prefs and to a file;
 * the test compares these, and the folder on disk, before and after the inner run.
 */
using System.Text;
using Zeza.Engine;

namespace Zeza.Tests;

public sealed class InnerRunTests : IDisposable
{
    /// <summary>
    /// Each run makes its own value with this function, so the inner one counts from 5 and not from
    /// where the outer one stands.
    /// </summary>
    static readonly PerRun<int> count = new(() => 5);

    readonly TestStage outer = new();

    public void Dispose() => outer.Dispose();

    /// <summary>Counts frames in a static value, and keeps what it has counted.</summary>
    sealed class Counter : Component
    {
        protected override void OnFrame()
        {
            count.Value++;
            Stage.Current.Prefs.Set("count", count.Value);
            Write(Stage.Current, $"{count.Value}");
        }
    }

    static string FileOf(Stage stage) => Path.Combine(stage.Options.DataFolder, "count.json");
    static void Write(Stage stage, string text) => stage.Files.Write(FileOf(stage), Encoding.UTF8.GetBytes(text), e => Assert.Fail(e.Message));
    static string? Read(Stage stage) => stage.Files.Read(FileOf(stage), text => Encoding.UTF8.GetString(text.Span));

    [Fact]
    public void It_begins_with_the_files_as_they_are_and_changes_nothing_outside()
    {
        outer.Open(scene => new SceneObject(scene, "counter").Add<Counter>());
        outer.Play(0.1f);
        int before = count.Value;
        Assert.Equal($"{before}", Read(outer.Stage));
        var disk = Disk();

        using (var inner = outer.Stage.BeginInner())
        {
            Assert.Equal($"{before}", Read(inner));
            var player = new Headless(inner);
            player.Open("test");
            player.Play(1);
            // Do makes the inner run the current one, so count.Value is its own: 5 and about 60
            // frames for the one second played.
            inner.Do(() => Assert.InRange(count.Value, 5 + 60, 5 + 63));
            Assert.NotEqual($"{before}", Read(inner));
            inner.Files.Delete(FileOf(inner));
            Assert.Null(Read(inner));
        }
        Assert.Equal((before, $"{before}", before), (count.Value, Read(outer.Stage), outer.Stage.Prefs.Int("count")));
        Assert.Equal(disk, Disk());
    }

    // Whichever of its names a file has just now.
    string[] Disk()
    {
        // Writes reach the disk later, so without this wait the two listings could differ by
        // timing alone.
        outer.Stage.Files.OnDisk().Wait();
        return [.. Directory.GetFiles(outer.DataFolder).Order().Select(file => $"{file} {File.ReadAllText(file)}")];
    }
}
