/*
 * Types on a keypad of ten keys and checks what the display shows and whether the lock opens. Type
 * turns a string into taps, so a whole attempt fits in one line; the options are set before the
 * pad is opened.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

public sealed class KeypadTests : PuzzleBench
{
    sealed class Pad : Keypad;

    Pad Digits() => new() { Code = "3 0 3 5", buttons = Row(10), enterButton = Key(0, 100), backspaceButton = Key(100, 100), displayText = Spot(0, 200).Add<Label>() };

    /// <summary>Digits, "&lt;" to erase, "=" to try.</summary>
    void Type(Pad pad, string keys) => Tap(keys.Select(key => key switch { '<' => pad.backspaceButton, '=' => pad.enterButton, _ => pad.buttons[key - '0'] }));

    /// <summary>
    /// In the first row erasing the empty display does nothing, 31 loses its 1, and 035 completes
    /// 3035; the 1 after the win is ignored. With OneTooManyClears the fifth digit wipes all and
    /// isn't kept itself, so 303591 leaves only 1.
    /// </summary>
    [Theory]
    [InlineData(false, "<31<035=1", "3035", true)]
    [InlineData(false, "303599=", "3035", true)]
    [InlineData(false, "303=", "", false)]
    [InlineData(true, "303=", "303", false)]
    [InlineData(true, "303591", "1", false)]
    [InlineData(true, "3749=", "", false)]
    [InlineData(true, "3749=3", "3", false)] // what is typed after a wrong code isn't wiped with it
    public void Only_the_code_opens_it(bool countsDigits, string keys, string shown, bool wins)
    {
        var pad = Digits();
        (pad.OneTooManyClears, pad.NeedsAllEntries, pad.WrongSeconds) = (countsDigits, countsDigits, countsDigits ? 2 : 0);
        Type(Open(pad), keys);
        Assert.Equal((wins, shown), (Ends(), pad.displayText!.Text));
    }

    [Fact]
    public void A_code_that_is_held_can_only_be_tried_until_the_keypad_is_opened_again()
    {
        var pad = Open(Digits());
        Type(pad, "3035");
        pad.Hold();
        Type(pad, "<9");
        Assert.True(pad.HoldsCode);
        CloseAndOpen();
        // Reopening has emptied the pad and freed it again: 303 loses its last digit and 35 makes
        // 3035.
        Type(pad, "303<35");
        Assert.True(pad.HoldsCode);
        pad.Hold();
        Type(pad, "=");
        Assert.True(Ends());
    }

    [Fact]
    public void Boxes_tell_which_entries_are_right()
    {
        var pad = Digits();
        (pad.Code, pad.Entries, pad.EraseClearsAll, pad.WrongSeconds) = ("P 14", "P B 14 a b c d e f g", true, 0.5f);
        (pad.Boxes, pad.RightMarks, pad.WrongMarks) = ([Spot().Add<Label>(), Spot().Add<Label>()], Lights(2), Lights(2));
        string Seen() => $"{string.Join('|', pad.Boxes.Select(box => box.Text))} {Lit(pad.RightMarks)} {Lit(pad.WrongMarks)}";
        // Keys 0, 1 and 2 enter P, B and 14. The erasing clears both entries, so P and B are tried
        // against P and 14: the first is right, the second wrong.
        Type(Open(pad), "11<01=");
        Assert.Equal("P|B *- -*", Seen());
        Play(0.6f);
        Assert.Equal("| -- --", Seen());
        Host.SolvingSkip();
        Assert.Equal((true, "P|14 ** --"), (Ends(), Seen()));
    }
}
