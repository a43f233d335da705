namespace Zeza.Tests;

public sealed class StartArgumentsTests
{
    [Fact]
    public void A_folder_may_end_with_the_quote_that_Windows_leaves_there()
    {
        var folder = Path.Combine(Path.GetTempPath(), "My Games");
        Assert.Equal(folder, StartArguments.Read(["--data", folder + '"']).Options.DataFolder);
    }
}
