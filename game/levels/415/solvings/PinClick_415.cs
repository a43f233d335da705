namespace Zeza_Common.Zeza_Level_415;

/// <summary>The eight pins that lock the sugar bowl.</summary>
public sealed class PinClick_415 : ClickAll;
