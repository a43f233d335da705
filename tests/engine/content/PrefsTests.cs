using Zeza.Engine;

namespace Zeza.Tests.Content;

public sealed class PrefsTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zeza-prefs-").FullName;

    string Kept => Path.Combine(folder, "preferences.json");

    Stage Play() => new(new StageOptions { Headless = true, DataFolder = folder });

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void What_the_disk_refuses_is_kept_as_soon_as_it_can_be()
    {
        LoggedErrors.Expect("can't be written");
        using var stage = Play();
        var obstacle = Directory.CreateDirectory(Kept + ".new");
        stage.Prefs.Set("hints", 3);
        new Headless(stage).Play(0.5f);
        Assert.False(File.Exists(Kept));

        obstacle.Delete();
        new Headless(stage).Play(1.1f);
        using var next = Play();
        Assert.Equal(3, next.Prefs.Int("hints"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_damaged_file_keeps_nobody_from_playing(bool stuck)
    {
        LoggedErrors.Expect("can't be read");
        File.WriteAllText(Kept, "{ half");
        if (stuck) Directory.CreateDirectory(Kept + ".damaged");
        using var stage = Play();
        Assert.Equal(7, stage.Prefs.Int("hints", 7));
        Assert.Equal(stuck, File.Exists(Kept));
    }
}
