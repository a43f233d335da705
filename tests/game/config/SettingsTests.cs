/*
 * Checks how settings.json is read from the data folder, what a slip in it does and who may read
 * the file. A slip there gives a Fault beside the last good settings instead of an exception. The
 * tests write the file themselves and read it back, and xUnit makes a new instance, and so a new
 * folder, for each case.
 */
using UTF;
using Zeza.Engine;

namespace Zeza.Tests;

public sealed class SettingsTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zeza-settings-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    Settings Read(string text)
    {
        File.WriteAllText(Path.Combine(folder, "settings.json"), text);
        return Settings.Read(new StageOptions { DataFolder = folder });
    }

    /// <summary>
    /// The second value is a piece of the pattern that the message must match; an empty one accepts
    /// any message after the colon.
    /// </summary>
    [Theory]
    [InlineData("""{ "recordKey": "c2hvcnQ=" }""", "recordKey")]
    [InlineData("""{ "recordVector": "" }""", "recordVector")]
    [InlineData("""{ "links": { "store": null } }""", "store")]
    [InlineData("""{ "server": "a", "server": "b" }""", "server")]
    [InlineData("null", "braces")]
    [InlineData("{ \"server\": \"http://127", "")]
    [InlineData("", "")]
    public void A_slip_is_told_and_the_last_good_settings_hold(string text, string named)
    {
        LoggedErrors.Expect("settings.json can't be used");
        Assert.Matches($"settings.json can't be used: .*{named}", Read(text).Fault);
        // A good file in between provides the settings to fall back on; the slip is then read
        // again and must give the same key.
        var own = Read("""{ "recordKey": "MDEyMzQ1Njc4OWFiY2RlZg==" }""").RecordKey;
        var afterSlip = Read(text);
        Assert.Matches($"settings.json can't be used: .*{named}", afterSlip.Fault);
        Assert.Equal(own, afterSlip.RecordKey); // with others no record could be read
        Assert.Equal(text, File.ReadAllText(Path.Combine(folder, "settings.json"))); // he may want to mend it
    }

    [Fact]
    public void The_mark_that_an_editor_begins_with_is_no_slip() =>
        Assert.Equal("http://127.0.0.1:1/", Read("\uFEFF{ \"server\": \"http://127.0.0.1:1\" }").Server);

    [Fact]
    public void The_way_to_friends_can_be_read_by_no_other_user_of_the_computer()
    {
        if (OperatingSystem.IsWindows()) return; // the folders of users are shut there
        Settings.Keep(folder, "server", "https://192.168.1.20:5080/2drr37cuke/");
        Assert.Contains("2drr37cuke", Settings.Read(new StageOptions { DataFolder = folder }).Server);
        // The copy is checked as well as the file, since a setting shut away in one could be read
        // in the other.
        foreach (string file in (string[])["settings.json", "settings.json.old"])
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path.Combine(folder, file)));
    }
}
