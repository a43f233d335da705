namespace Zeza.Tests;

public sealed class StartArgumentsTests
{
    static readonly string folder = Path.Combine(Path.GetTempPath(), "My Games");

    [Fact]
    public void A_folder_may_end_with_the_quote_that_Windows_leaves_there() =>
        Assert.Equal(folder, StartArguments.Read(["--data", folder + '"']).Options.DataFolder);

    [Fact]
    public void What_Windows_joins_to_such_a_folder_counts()
    {
        var start = StartArguments.Read(["--data", folder + "\" --host --lang de", "--time"]);
        Assert.Equal((folder, "de"), (start.Options.DataFolder, start.Options.Language));
        Assert.True(start is { Hosts: true, Timed: true });
    }
}
