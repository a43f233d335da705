namespace Zeza_Common.Zeza_Level_400;

/// <summary>The green keypad of the archive, which sleeps until its clue was seen.</summary>
public sealed class DigitalNumberSolving : Keypad
{
    public DigitalNumberSolving() => (maxTextLengh, CanPlay) = (11, false);

    public void MakeClueViewed() => CanPlay = true;

    protected override void ShowWon()
    {
        base.ShowWon();
        displayText?.Object.Hide();
    }
}
