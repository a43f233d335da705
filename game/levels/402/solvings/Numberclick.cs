namespace Zeza_Common;

/// <summary>The keypad of the glove box: it wants the number on the back of the Finder's telephone.</summary>
public sealed class Numberclick() : DigitKeypad("3035");
