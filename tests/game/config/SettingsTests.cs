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

    [Theory]
    [InlineData("""{ "recordKey": "c2hvcnQ=" }""", "recordKey")]
    [InlineData("""{ "recordVector": "" }""", "recordVector")]
    [InlineData("""{ "links": { "store": null } }""", "store")]
    [InlineData("""{ "server": "a", "server": "b" }""", "server")]
    [InlineData("null", "braces")]
    public void A_slip_is_told_before_any_record_is_read(string text, string named) =>
        Assert.Matches($"settings.json can't be used: .*{named}", Assert.Throws<InvalidDataException>(() => Read(text)).Message);

    [Fact]
    public void The_mark_that_an_editor_begins_with_is_no_slip() =>
        Assert.Equal("http://127.0.0.1:1/", Read("\uFEFF{ \"server\": \"http://127.0.0.1:1\" }").Server);
}
