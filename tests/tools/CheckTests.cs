/*
 * Plants mistakes in copies of levels and compares the fault lines of Check with what is expected.
 * The table drives the first test: its rows are planted in order into one copy, the check then
 * runs once over them all, and a fault is sought for the rows that expect one. Plant gives the
 * file and line of a change, which ties a fault to its mistake. The other tests work on the
 * starter level, which must itself be free of faults.
 */
using System.Text.RegularExpressions;
using Zeza.Tools;

namespace Zeza.Tests;

/// <summary>Mistakes planted in the first story level, and what the check says of them.</summary>
public sealed class CheckTests
{
    /// <summary>
    /// Where is compared as a piece of the fault's line. Here stands for the place that Plant gave
    /// back, such as Copy.scene(12), while a file's name with its opening bracket, as in Script,
    /// accepts any line of that file.
    /// </summary>
    const string Here = "", Script = "LevelManager_396.cs(";

    // What is written, what it is changed to, what the check says then, and where: in the line that was changed, or in another file.
    static readonly (string Right, string Wrong, string Says, string Where)[] Mistakes =
    [
        (@"MoveInventoryObjectToSlot\(19, 0\)", "MoveInventoryObjectToSlot(91, 0)", "there is no piece 0 of item 91", Here),
        (@"#hints\.CompleteGivenHints\(\d+\)", "#hints.CompleteGivenHints(145)", "there is no clue 145", Here),
        (@"AddClickToZoomShot\(\d+\)", "AddClickToZoomShot(111)", "there is no close-up 111", Here),
        (@"PlayDialogue\(\d\)", "PlayDialogue(99)", "there is no conversation 99", Here),
        (@"\.trigger\('\w+'\)", ".trigger('askew')", "there is no clip for the trigger 'askew'", Here),
        (@"(#s-[\w-]+)\.play\(0\)", "$1.play(7)", "there is no sound 7", Here),
        (@"ChangeToBG\(\d\)", "ChangeToBG(7)", "there is no background 7", Here),
        (@"(<DiffNumberSolving [^>]*?)\sHintID=""\d+""", @"$1 HintID=""370""", "there is no clue 370", Here),
        (@"Save\('WentToBg3'\)", "Save('WentToBG3')", "nothing reads this key", Here),
        ("", "", "nothing keeps the key WentToBg3", Script),
        (@"#script\.OnDripInserted\(\)", "#hud.JustShowTask()", "nothing calls the step OnDripInserted", Script),
        (@"#script\.Do\('OnLevelComplete'\)", "#hud.JustShowTask()", "no way leads to the level's end", "Copy.scene("),
        (@"(<ProgressManager [^>]*/>\s*)?<TaskManager ", @"<ProgressManager totalObjectCount=""600""/><TaskManager ", "totalObjectCount must be", Here),
        (@"(<Collectables [^>]*)TriggerButton=""[^""]*""", "$1", "nobody gives piece", Here),
        ("", "", "nobody gives piece 0 of item 19", "things.part("),
        (@"(<HintClueObjects UniqueID=""0""[^>]*) Button=""[^""]*""", "$1", "clue 0 has no Button", Here),
        (@"(<HintClueObjects UniqueID=""1""[^>]*) OrderIDs=""[^""]*""", "$1", "clue 1 IsLast, but has no OrderIDs", Here),
        (@"CheckHintID=""5"" Redirect", @"CheckHintID=""500"" Redirect", "clue 6 names a clue 500 that there is not", "Copy.scene("),
        (@"SolvingHintID=""1""", @"SolvingHintID=""8""", "no rule for the SolvingHintID 8", Here),
        (@"(""Clicking"") TriggerButton=""[^""]*""", "$1", "waits for a click, but has no TriggerButton", Here),
        (@"(Name=""Drain"" Animator=""[^""]*"") AnimationsControllerScript=""[^""]*""", "$1", "no AnimationsControllerScript", Here),
        (@"<include src=""Level/solving-view.part"" id=""(\d+)"" name=""(\w+)"" trigger=""([^""]*)"" keys=""([^""]*)""[^>]*>",
            @"<ZoomShots UniqueID=""$1"" TriggerButton=""$3"" ZoomShotObject=""#view-$2"" OnZoomShotOpened=""$4.show()""/>", "doesn't call HideSolvingCanvas", Here),
        (@"PaidHintPage=""#clue-signs""", @"PaidHintPage=""#glow""", "glow is no page that helps", Here),
        (@"(<object id=""press"" .*</object>)", @"<object id=""corner""><Button OnClick=""#corner.hide()""/>$1</object>", "Sugar may still be there", Here),
        (@"<BaseLevelManager ", @"<BaseLevelManager CurrentLevelName=""Zeza_397"" ", "CurrentLevelName is Zeza_397", Here),
        (@"(id=""laboratory-air""><SoundSource [^>]*) Group=""Ambience""", "$1", "#bg2 is silent when no music plays", "Copy.scene("),
        (@"(#weight-place-1""[^>]* Points\.down=)""5""", @"$1""7""", "place 1 leads down to place 7, which is not next to it there", "weights.part("),
        (@"(#weight-place-4""[^>]* Points\.right=)""5""", @"$1""6""", "place 4 leads right to place 6, which is not next to it there", "weights.part("),
        (@"text=""L396_\w+""", @"text=""L397_Drawer""", "there is no text L397_Drawer", Here),
        (@"<texts>L396_\w+", "<texts>L396_Nothing", "there is no text L396_Nothing", Here),
        (@"(?=""L396_Tag"": ""[A-Z])", @"""Other_Mark"": ""One key with another mark hides none of this."", ", "", ""),
    ];

    [Fact]
    public void Each_mistake_is_named_with_its_file_and_line()
    {
        using var level = LevelCopy.Of("content/levels/396");
        // The copy's scene is called Copy, so the level's own CurrentLevelName would be a fault by
        // itself. The second alternative matches just before the tag closes, so that Plant finds
        // something, and doesn't throw, when the attribute isn't there.
        level.Plant(new Regex(@"(<BaseLevelManager [^>]*?)(CurrentLevelName=""\w+""|(?=/>))"), "$1");
        // Without this, a fault that was there from the start could pass for a planted one.
        Assert.Empty(Faults(level));

        // ToList plants all rows now, before the check reads the files. A row with an empty Right
        // plants nothing and expects one more fault from a change above it: once Save('WentToBg3')
        // is misspelt, the new key is read by nothing, and the script's WentToBg3 is kept by
        // nothing. Places are noted while planting, so a row that adds or drops line breaks shifts
        // what was noted further down in the same file.
        var planted = Mistakes.Select(mistake => (mistake, At: mistake.Right == "" ? "" : level.Plant(new Regex(mistake.Right), mistake.Wrong))).ToList();
        var faults = Faults(level);
        // Rows with an empty Says only plant. For the others a single fault must hold both the
        // place and the words; two faults with one each don't count.
        var unnamed = planted.Where(one => one.mistake.Says != "")
            .Select(one => (Where: one.mistake.Where == Here ? one.At : one.mistake.Where, one.mistake.Says))
            .Where(one => !faults.Exists(fault => fault.Contains(one.Where) && fault.Contains(one.Says))).ToList();
        Assert.True(unnamed.Count == 0, $"Not named:\n{string.Join('\n', unnamed)}\nSaid:\n{string.Join('\n', faults)}");
    }

    [Fact]
    public void A_copy_of_the_starter_and_the_test_level_are_whole()
    {
        using var level = LevelCopy.OfStarter();
        Assert.Empty(Faults(level));
        // Lines that are no faults may come back too, so IsFault decides and not the number of
        // lines.
        Assert.DoesNotContain(Check.Lines(level.Workshop with { Added = LevelCopy.TestContent }, ["Clock"]), line => line.IsFault);
    }

    [Fact]
    public void A_level_of_scene_data_alone_is_held_to_its_steps_too()
    {
        using var level = LevelCopy.OfStarter();
        string at = level.Plant("Do('door open')", "Do('door ajar')");
        level.Plant("#hud.EndLevel()", "#hud.JustShowTask()");
        // Exactly these three, in this order. Renaming one call gives two of them: door open has
        // lost its caller, and door ajar has no step.
        Assert.Collection(Faults(level),
            fault => Assert.Contains("no way leads to the level's end", fault),
            fault => Assert.Contains("nothing calls the step door open", fault),
            fault => Assert.Contains($"{at}: #script.Do('door ajar'): there is no step", fault));
    }

    [Fact]
    public void A_rule_or_a_key_whose_text_is_too_long_in_some_language_is_named()
    {
        using var level = LevelCopy.OfStarter();
        // The planted text ends in the closing tag that it replaces, so the scene stays well
        // formed.
        level.Plant("</scene>", """
            <copy of="Earned Coins/Rule"><set on="t-rule" size="465,42" LocalizeText.LocalizationKey="Roastery_Rule"/></copy>
            <object size="130,30"><Button/><Label FontSize="20"/><LocalizeText LocalizationKey="Level_No"/></object></scene>
            """);
        Assert.Contains(Faults(level), fault => fault.EndsWith("Roastery_Rule doesn't fit in ITALIAN", StringComparison.Ordinal));
        Assert.Contains(Faults(level), fault => fault.EndsWith("Level_No doesn't fit in MALAY", StringComparison.Ordinal));
        Assert.DoesNotContain(Faults(level), fault => fault.EndsWith("ENGLISH", StringComparison.Ordinal));
    }

    static List<string> Faults(LevelCopy level) => [.. Check.Lines(level.Workshop, [level.Scene]).Where(line => line.IsFault).Select(line => line.Line)];
}
