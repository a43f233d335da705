namespace Zeza_Common;

/// <summary>A keypad for a code of digits: only a whole code can be tried, and a digit too many clears the display.</summary>
public abstract class DigitKeypad : Keypad
{
    protected DigitKeypad(string digits)
    {
        Code = string.Join(' ', digits.ToCharArray());
        OneTooManyClears = true;
        NeedsAllEntries = true;
        WrongSeconds = 2;
    }
}
