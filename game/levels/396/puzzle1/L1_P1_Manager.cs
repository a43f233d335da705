using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_396.Puzzle1;

/// <summary>The red machine in the corridor: its weights slide until every row holds its number.</summary>
public sealed class L1_P1_Manager : MovablePointsPuzzle
{
    public required PuzzleManager PuzzleManager;

    /// <summary>One for each row.</summary>
    public List<L1_P1_Raycast> RayScrtipt = [];

    /// <summary>Sounds whenever the rows are counted and one is right (0).</summary>
    public AudioManager? BlinkAudioManager;

    public L1_P1_Manager() => (SaveString, HintID, TakesLongSwipes) = ("BG2_PuzzleComplete", 37, true);

    protected override bool CoversLevel => true;
    protected override ActivityHost Host => PuzzleManager;
    protected override bool IsSolved => RayScrtipt.TrueForAll(row => row.isWin);

    // A weight that can't go anywhere stays silent.
    protected override PuzzleSound? Silent => PuzzleSound.Press;

    protected override void Arrived(IReadOnlyList<MovablePiece> pieces) => DoAllRayCast();

    protected override void SetBack()
    {
        base.SetBack();
        DoAllRayCast();
    }

    protected override void ShowWon()
    {
        base.ShowWon();
        foreach (var row in RayScrtipt) row.ShowLight(true);
        Blink();
    }

    /// <summary>Counts every row.</summary>
    public void DoAllRayCast()
    {
        foreach (var row in RayScrtipt) row.Count(PieceScript.Select(piece => piece.Object));
        Blink();
    }

    void Blink()
    {
        if (Object.ShownInScene && RayScrtipt.Exists(row => row.isWin)) BlinkAudioManager.Alive()?.StartPlayingAudio(0);
    }
}
