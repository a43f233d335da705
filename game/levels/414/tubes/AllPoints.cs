using Zeza.Engine;

namespace Zeza.Common.Zeza_Level_QZ_19;

/// <summary>The pipe between two hatches, by the points of the board that it passes; without any it runs straight.</summary>
public sealed class AllPoints
{
    public List<Vec> Points = [];
}
