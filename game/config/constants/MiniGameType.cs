namespace Zeza_Common;

/// <summary>Holds the names under which mini games are scored.</summary>
public static class MiniGameType
{
    /// <summary>The mini games that keep a score.</summary>
    public enum MiniGameName { EyesBlaster, FruitBox, CardFlipEasy, CardFlipHard, BallGear, CardBox, FixHex }
}
