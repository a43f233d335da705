/*
 * Checks that StartArguments.Read repairs a folder typed in quotes with a backslash at its end,
 * which Windows delivers as a literal quote, so that the word runs on into the options behind it.
 */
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

    [Fact]
    public void What_Windows_parts_after_such_a_folder_is_one_name()
    {
        // --data "…\My Games\" --account "Anna B" --content "…\My Games\" --lang de
        string[] words = $"{folder}\" --account Anna|B --content {folder.Replace(' ', '|')}\"|--lang|de".Split('|');
        // The bars stand where Windows ends a word: the first word carries the folder, a quote and
        // --account Anna, and the next begins with B.
        var options = StartArguments.Read(["--data", .. words]).Options;
        Assert.Equal((folder, "Anna B", folder, "de"), (options.DataFolder, options.Account, options.ContentFolder, options.Language));
    }
}
