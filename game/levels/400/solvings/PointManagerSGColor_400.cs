namespace Zeza_Common.Zeza_Level_400.SGCOLOR;

/// <summary>The patrol lamps, which slide along their rails; the dead ones are only in the way.</summary>
public sealed class PointManagerSGColor_400 : MovablePointsPuzzle
{
    protected override bool BeginsAnew => true;
}
