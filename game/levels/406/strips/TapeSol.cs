namespace Zeza_Common.Zeza_Level_406;

/// <summary>The cabinet of little films: each tap turns a window to its next picture, until every story goes on as it should.</summary>
public sealed class TapeSol : PuzzleFamily
{
    public List<ManagerTape> PieceScript = [];

    private protected override (string, string) Effects => ("piece_turns", "piece_slides");

    protected override bool BeginsAnew => true;
    protected override float EndSeconds => 0;
    protected override bool IsSolved => PieceScript.TrueForAll(strip => strip.isWin);

    // Its lamps look like buttons, so they are.
    protected override void SetUp()
    {
        foreach (var strip in PieceScript)
        {
            var parts = new[] { strip.Object, strip.RedLight, strip.GreenLight };
            foreach (var part in parts) Grip.Of(part, _ => Press(strip), null, _ => Release(strip));
        }
    }

    protected override void SetBack() => LayOut(strip => strip.OriginalIndex);
    protected override void LayOutSolved() => LayOut(strip => strip.WinIndex);

    void LayOut(Func<ManagerTape, int> picture)
    {
        foreach (var strip in PieceScript)
        {
            strip.Show(picture(strip));
            strip.Judge(strip.currentIndex == strip.WinIndex);
        }
    }

    bool Press(ManagerTape strip)
    {
        if (!MayAct()) return false;
        Sound(PuzzleSound.Press);
        strip.Turn();
        return true;
    }

    void Release(ManagerTape strip)
    {
        strip.Judge(strip.currentIndex == strip.WinIndex);
        Settle();
    }
}
