using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_396.Puzzle1;

/// <summary>The red machine in the corridor: its weights slide until every row holds its number.</summary>
public sealed class L1_P1_Manager : MovablePointsPuzzle
{
    public required PuzzleManager PuzzleManager;

    /// <summary>One for each row.</summary>
    public List<L1_P1_Raycast> RayScrtipt = [];

    /// <summary>Sounds when a row has become right (0).</summary>
    public AudioManager? BlinkAudioManager;

    public L1_P1_Manager() => (SaveString, HintID, TakesLongSwipes) = ("BG2_PuzzleComplete", 37, true);

    protected override ActivityHost Host => PuzzleManager;
    protected override bool IsSolved => RayScrtipt.TrueForAll(row => row.isWin);

    protected override void Arrived(IReadOnlyList<MovablePiece> pieces)
    {
        if (DoAllRayCast() && !IsSolved) BlinkAudioManager.Alive()?.StartPlayingAudio(0);
    }

    protected override void SetBack()
    {
        base.SetBack();
        DoAllRayCast();
    }

    protected override void ShowWon()
    {
        base.ShowWon();
        foreach (var row in RayScrtipt) row.ShowLight(true);
    }

    /// <summary>Counts every row; true if one has just become right.</summary>
    public bool DoAllRayCast()
    {
        bool better = false;
        foreach (var row in RayScrtipt) better |= row.Count(PieceScript.Select(piece => piece.Object));
        return better;
    }
}
