/*
 * Checks that what a Saving handler writes is on disk by the time a picture is seen, and that a
 * refused write is reported and a later one succeeds. The constructor's handler writes text to
 * kept.json whenever the stage raises Saving, so a test changes text, plays a frame and compares
 * it with OnDisk.
 */
using System.Text;
using Zeza.Engine;

namespace Zeza.Tests.Content;

public sealed class SavingTests : IDisposable
{
    readonly TestStage test = new();
    readonly List<string> faults = [];
    string text = "";

    public SavingTests() => test.Stage.Saving += () => test.Stage.Files.Write(Kept, Encoding.UTF8.GetBytes(text), e => faults.Add(e.Message));

    public void Dispose() => test.Dispose();

    string Kept => Path.Combine(test.DataFolder, "kept.json");

    // Whichever of its names it has just now: another program would see that.
    string? OnDisk => KeptFile.Glimpse(Kept, bytes => Encoding.UTF8.GetString(bytes.Span));

    [Fact]
    public void What_is_saved_while_a_picture_is_drawn_outlives_a_kill_as_soon_as_that_is_seen()
    {
        for (int i = 0; i < 50; i++)
        {
            text = $"move {i}";
            test.Stage.Frame(draw: () =>
            {
                test.Stage.Files.Await(); // as a window does before it shows the picture
                Assert.Equal(text, OnDisk);
            });
            text += ", and on";
            // This picture doesn't wait for the files, so Frame itself must have finished the
            // write before it returns.
            test.Stage.Frame(draw: () => { });
            Assert.Equal(text, OnDisk);
        }
    }

    [Fact]
    public void What_the_disk_refuses_then_is_told_and_tried_again()
    {
        // A folder in the way of the partial file makes the writes fail, and the callback then
        // fills faults.
        string inTheWay = Directory.CreateDirectory(Kept + ".part").FullName;
        text = "first";
        test.Stage.Frame(draw: () => { });
        Assert.False(test.Stage.Files.IsWritten(Kept));
        for (int i = 0; i < 60; i++) test.Stage.Frame(draw: () => { });
        Assert.NotEmpty(faults);
        Directory.Delete(inTheWay);
        text = "second";
        test.Stage.Frame(draw: () => { });
        Assert.Equal((true, text), (test.Stage.Files.IsWritten(Kept), OnDisk));
    }
}
