using Zeza.Engine;

namespace Zeza_Common.Quilrane.Level_13.Puzzle_1;

/// <summary>A coloured drop for the flask lamps.</summary>
public sealed class ColorTriangle : Component
{
    public int colorCode;

    /// <summary>It has been sent into a flask, and stays there.</summary>
    public bool isFixed { get; internal set; }

    /// <summary>Where it lies in the tray.</summary>
    internal Vec startPos;
}
