using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_403;

/// <summary>Three rings that turn by thirds, and must show three patterns one after the other.</summary>
public sealed class CheckAllSymbolsSet : Component
{
    const float Third = 120;

    // In thirds of a turn.
    static readonly int[][] Patterns = [[0, 1, 2], [1, 2, 0], [2, 0, 1]];

    readonly int[] thirds = new int[3];

    public List<Button> setsToCheck = [];

    /// <summary>The picture of each pattern.</summary>
    public List<SceneObject> symbols = [];

    public int state { get; private set; }

    public bool IsDone => state == Patterns.Length;

    /// <summary>Turns a ring, and tells whether that has made the wanted pattern.</summary>
    public bool Rotatefun(int ring)
    {
        Stand(ring, thirds[ring]);
        thirds[ring] = (thirds[ring] + 1) % 3;
        setsToCheck[ring].Object.TurnBy(Third, 0.2f);
        if (IsDone || !thirds.SequenceEqual(Patterns[state])) return false;
        Want(state + 1);
        return true;
    }

    public void SetBack()
    {
        for (int ring = 0; ring < thirds.Length; ring++) Stand(ring, 0);
        Want(0);
    }

    void Stand(int ring, int third)
    {
        Stage.Tweens.KillOf(setsToCheck[ring].Object);
        setsToCheck[ring].Object.Turn = Third * (thirds[ring] = third);
    }

    void Want(int pattern)
    {
        state = pattern;
        symbols.ShowOnly(pattern);
    }
}
