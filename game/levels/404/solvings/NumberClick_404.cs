namespace Zeza_Common.Zeza_Level_404;

/// <summary>The keypad of the doctor's door: the day of the Night, and the number of the patient.</summary>
public sealed class NumberClick_404() : DigitKeypad("31785190");
