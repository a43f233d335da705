/*
 * Works the keypad of the iron door in level 396. One test checks that a remark comes only for the
 * code typed as it is read through the glass; the other follows the hints from the page with the
 * digits to the key that tries them.
 */
using Zeza_Common.Zeza_Level_396;

namespace Zeza.Tests;

/// <summary>The code of the iron door is written on the other side of a pane of glass.</summary>
public sealed class MirroredCodeTests() : RealLevel(396, settling: 0.5f)
{
    /// <summary>
    /// 7013 is 3107, the code entered in the other test, read backwards; a code that is too short
    /// or merely shuffled earns no remark.
    /// </summary>
    [Theory]
    [InlineData("7013", "L396_Keypad_Mirrored")]
    [InlineData("701", "")]
    [InlineData("7103", "")]
    public void Who_types_it_as_he_reads_it_is_told_what_is_odd(string digits, string remark)
    {
        ComeBack(1, ["isFirstTextShown", "BG2_DiffSolnClueViewed"]);
        LookAt(1, 10);
        Do("hide #keypad-waits; " + string.Concat(digits.Select(digit => $"tap #zoom-keypad/key-{digit}; ")) + "tap #zoom-keypad/check; wait 0.5");
        Assert.Equal(remark, Hub.AlphaTextManager!.IsShowingText ? Remark : "");
    }

    [Fact]
    public void Who_knows_it_is_shown_its_page_until_it_is_typed_and_then_the_key_that_tries_it()
    {
        ComeBack(1, ["isFirstTextShown", "BG2_DiffSolnClueViewed"]);
        // Leaves only clues 43 and 44 open, so the hint button can lead nowhere else.
        foreach (var clue in Hub.BaseHintManager!.HintClueObjects) (clue.IsShown, clue.IsCompleted) = (true, clue.UniqueID is not (43 or 44));
        const string Page = "tap #hud/hint; wait 1.5; see #clue-digits; key back; wait 1";
        Do($"hide #keypad-waits; show #digits-help; tap #bg1/lock; wait 1; {Page}; {Page}");
        Do($"tap #zoom-keypad/key-1; {Page}; tap #digits-frame/reset; wait 2");
        Assert.Equal(0, Find<DiffNumberSolving>().ClickIndex);
        Do("tap #zoom-keypad/key-3; tap #zoom-keypad/key-1; tap #zoom-keypad/key-0; tap #zoom-keypad/key-7; tap #hud/hint; wait 1.5; see #hints/pointer; hidden #clue-digits; tap #digits-frame/reset; wait 2; hidden #hints/pointer");
    }
}
