/*
 * Runs the lamp puzzle from one stored fact per lamp, the box in its CurrentBox; lit lamps, moves
 * left and the solved state are all worked out from it. A tap on a box selects it, and a tap on a
 * lamp then joins the lamp to that box or frees it. Both end in ShowBoard, which draws boxes and
 * lamps afresh. Reset and skip share LayOut and differ only in which box they give each lamp.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_398.DotSolving;

/// <summary>The lamp board: each box lights as many of the lamps around it as it has dots, and all lamps must be lit.</summary>
public sealed class L3_DotSolving_Manager : PuzzleFamily
{
    public List<L3_DotSolving_Point> PointScripts = [];
    public List<L3_DotSolving_Box> BoxScripts = [];

    public L3_DotSolving_Box? Selected { get; private set; }

    private protected override (string, string) Effects => ("button", "light_switch");

    protected override bool IsSolved => PointScripts.TrueForAll(point => point.isClicked);

    /// <summary>
    /// Counted afresh, so putting a lamp out gives its move back: a box with 3 dots that feeds 2
    /// lamps has 1 left.
    /// </summary>
    public int PossibleMoves(L3_DotSolving_Box box) => box.InnerPoints.Count - PointScripts.Count(point => point.CurrentBox == box);

    bool IsOffered(L3_DotSolving_Point point) => !point.isClicked && Selected is { } box && box.PossiblePoints.Contains(point) && PossibleMoves(box) > 0;

    protected override void SetUp()
    {
        foreach (var box in BoxScripts) Bind(box.Get<Button>(), () => ShowPossiblePoints(box));
        foreach (var point in PointScripts) Bind(point.Get<Button>(), () => OnClickPoint(point));
    }

    protected override void SetBack() => LayOut(_ => null);
    protected override void LayOutSolved() => LayOut(point => point.SolvedBy);

    void LayOut(Func<L3_DotSolving_Point, L3_DotSolving_Box?> feeder)
    {
        Selected = null;
        PointScripts.ForEach(point => point.CurrentBox = feeder(point));
        ShowBoard();
    }

    public void ShowPossiblePoints(L3_DotSolving_Box box)
    {
        if (!MayAct()) return;
        Sound(PuzzleSound.Press);
        Selected = box;
        ShowBoard();
    }

    public void OnClickPoint(L3_DotSolving_Point point)
    {
        if (!MayAct()) return;
        if (Selected is null) BoxScripts.FindAll(box => box.PossiblePoints.Contains(point)).ForEach(box => box.Beckon());
        // Past this check the lamp is either offered or already fed by the selected box.
        if (!IsOffered(point) && (Selected is null || point.CurrentBox != Selected))
        {
            Refuse((point.CurrentBox ?? Selected)?.Object); // The box that holds the lamp says no.
            return;
        }
        Sound(PuzzleSound.Move);
        // A lit lamp can only be the selected box's own here, so freeing it takes nothing from
        // another box.
        point.CurrentBox = point.isClicked ? null : Selected;
        ShowBoard();
        Settle();
    }

    void ShowBoard()
    {
        foreach (var box in BoxScripts) box.Show(PossibleMoves(box), box == Selected);
        foreach (var point in PointScripts) point.Show(IsOffered(point));
    }
}
