/*
 * Checks that preferences survive a disk that refuses, a file that is damaged and a file that
 * another program holds. Each test plays a stage on a temporary folder of its own. Where it opens
 * a second stage on that folder, what it reads there has come from preferences.json and not from
 * the first stage's memory.
 */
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
        // A folder of this name is in the way of the write, so nothing reaches preferences.json
        // until it is deleted.
        var obstacle = Directory.CreateDirectory(Kept + ".new");
        stage.Prefs.Set("hints", 3);
        new Headless(stage).Play(0.5f);
        Assert.False(File.Exists(Kept));

        obstacle.Delete();
        // Nothing is set again, so the refused write has to be repeated by itself.
        new Headless(stage).Play(1.1f);
        using var next = Play();
        Assert.Equal(3, next.Prefs.Int("hints"));
    }

    [Fact]
    public void What_is_set_is_kept_also_if_something_else_is_deleted_then()
    {
        using (var stage = Play())
        {
            stage.Prefs.Set("hints", 3);
            stage.Prefs.Delete("never set");
            stage.Frame();
        }
        using var next = Play();
        Assert.Equal(3, next.Prefs.Int("hints"));
    }

    [Fact]
    public void A_damaged_file_keeps_nobody_from_playing()
    {
        LoggedErrors.Expect("can't be read");
        File.WriteAllText(Kept, "{ half");
        using var stage = Play();
        Assert.Equal(7, stage.Prefs.Int("hints", 7));
        Assert.Equal("{ half", File.ReadAllText(Kept + ".damaged1"));
    }

    [Fact]
    public void A_file_that_another_program_holds_is_read_as_soon_as_it_lets_go()
    {
        LoggedErrors.Expect("can't be read");
        LoggedErrors.Expect("isn't written over");
        File.WriteAllText(Kept, """{"hints":"3"}""");
        var holder = new FileStream(Kept, FileMode.Open, FileAccess.Read, FileShare.None);
        using var stage = Play();
        // Set while the file is still unread: writing now would lose hints. After Read both are
        // kept, 3 from the file and 800 from memory.
        stage.Prefs.Set("width", 800);
        new Headless(stage).Play(1);
        holder.Dispose();
        stage.Prefs.Read();
        new Headless(stage).Play(1.1f);
        using var next = Play();
        Assert.Equal((3, 800), (next.Prefs.Int("hints"), next.Prefs.Int("width")));
    }
}
