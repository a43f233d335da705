/*
 * Asks Answers for the lines of one scene in a copy of the clock level, then plants answers and
 * asks again. Told works on the copy's files, so the second asking depends on both plants before
 * it.
 */
using Zeza.Tools;

namespace Zeza.Tests;

public sealed class AnswersTests
{
    static string Told(LevelCopy level) => string.Join("\n", Answers.Lines(level.Workshop, [level.Scene]));

    [Fact]
    public void What_has_a_line_of_its_own_is_told_no_more()
    {
        using var level = LevelCopy.Of("tests/game/level/content/clock");
        string before = Told(level);
        Assert.Contains("Clock #room/clock: Note 0, Key 1", before);
        Assert.Contains("Clock #room/clock says nothing", before);

        level.Plant("""<copy id="inventory" of="Level/Inventory"/>""",
            """<copy id="inventory" of="Level/Inventory"><ItemAnswers><Answers Items="1" On="#room/clock" Says="Clock_Gap"/></ItemAnswers></copy>""");
        level.Plant("""<Animations UniqueID="2" Name="Clock" """, """<Animations UniqueID="2" Name="Clock" Later="Clock_Bell" """);
        string after = Told(level);
        // The line break straight after Note 0 shows that Key 1 has left the list.
        Assert.Contains("Clock #room/clock: Note 0\n", after);
        Assert.DoesNotContain("Clock #room/clock says", after);
    }
}
