/*
 * Checks the text that StartFault.TextFor shows a player when the game can't start. Missing
 * folders and broken settings lead to advice, while a whole game passes on the message of the
 * exception. No stage is started: the faults are built by hand or come from Settings.Read.
 */
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tests;

public class StartFaultTests
{
    [Fact]
    public void Whoever_starts_the_program_without_its_folder_is_told_what_to_do_in_his_language()
    {
        var said = Enum.GetValues<Languages>().Select(language => StartFault.TextFor(new DirectoryNotFoundException("/nowhere"),
            new StageOptions { ContentFolder = "/nowhere", Language = language.Tag() })).ToList();
        // A language that fell back on another's words would make the distinct texts fewer than
        // the languages.
        Assert.Equal(said.Count, said.Distinct().Count());
        Assert.DoesNotContain(said, text => text.Contains("/nowhere"));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Only_a_whole_game_tells_what_else_is_wrong(bool isWhole)
    {
        // The missing library's message lies inside a TypeInitializationException; the text must
        // then differ from the one that passes a message on.
        Exception fault = isWhole ? new InvalidDataException("no such scene") : new TypeInitializationException("Images", new DllNotFoundException("no such scene"));
        Assert.Equal(isWhole, StartFault.TextFor(fault, new StageOptions { Language = "en" }) == "The game can't begin.\n\nno such scene");
    }

    [Fact]
    public void Whoever_has_half_of_the_games_settings_is_told_to_unpack_it_again()
    {
        var folder = Directory.CreateTempSubdirectory("zeza-half-").FullName;
        File.WriteAllText(Path.Combine(folder, "settings.json"), "{ \"server\": \"\", \"li");
        var options = new StageOptions { ContentFolder = folder, DataFolder = folder, Language = "en" };
        var fault = Assert.Throws<InvalidDataException>(() => Settings.Read(options));
        Assert.Contains(folder, fault.Message);
        Assert.StartsWith("Part of the game is missing here. Unpack", StartFault.TextFor(fault, options));

        // The same fault is judged again with a folder in the file's place, so the advice must
        // also hold when the settings can't be opened.
        File.Delete(Path.Combine(folder, "settings.json"));
        Directory.CreateDirectory(Path.Combine(folder, "settings.json")); // can't be read, as a file that is closed to the player
        Assert.StartsWith("Part of the game is missing here. Unpack", StartFault.TextFor(fault, options));
        Directory.Delete(folder, recursive: true);
    }
}
