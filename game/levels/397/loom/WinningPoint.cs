using Zeza.Engine;

namespace ZezaCommon.Quilrane.Level02.Puzzle01;

/// <summary>The marks that one colour of wool must cover.</summary>
public sealed class WinningPoint
{
    public List<SceneObject> win_Points = [];

    /// <summary>How many of them; 0 means all.</summary>
    public int win_Count;

    public bool WinChecker(IEnumerable<SceneObject> covered) => win_Points.Intersect(covered).Count() >= (win_Count > 0 ? win_Count : win_Points.Count);
}
