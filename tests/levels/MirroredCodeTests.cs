namespace Zeza.Tests;

/// <summary>The code of the iron door is written on the other side of a pane of glass.</summary>
public sealed class MirroredCodeTests() : RealLevel(396, settling: 0.5f)
{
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
}
