/*
 * Turns the room into an array with one entry for each box, and lays the same room out again from
 * it. Entries belong to boxes by their place in TotalBoxes, so the level must be drawn first.
 * LieSo checks nothing itself, so CanLieSo has to be asked before it.
 */
namespace Zeza_Common.VoviDidud;

// The room at rest, as it is kept and put up again.
public sealed partial class Manager
{
    internal const int Gone = -1;

    /// <param name="Cell">Counted row by row.</param>
    /// <param name="Left">How many boxes a chute still takes; 0 is a full one.</param>
    /// <param name="IsHeld">It hangs on the magnet above it.</param>
    internal readonly record struct Lying(int Cell, int Left, bool IsHeld);

    internal Lying[] Kept => [.. TotalBoxes.Select(box => new Lying(
        box.Active ? CellOf(box) : Gone, (box as Chute)?.Left ?? 0, box is LooseBox { IsHeld: true }))];

    /// <summary>
    /// With 12 columns, row 2, column 5 gives 2 * 12 + 5 = 29, which PutDown divides back.
    /// </summary>
    static int CellOf(Box box) => box.i * GameData.cols + box.j;

    internal bool CanLieSo(Lying[] boxes)
    {
        if (boxes.Length != TotalBoxes.Count) return false;
        var pairs = TotalBoxes.Zip(boxes).Where(pair => pair.Second.Cell != Gone).ToList();
        // Flaps have a layer of their own, so a box may share their cell.
        var cells = pairs.FindAll(pair => pair.First is not Flap).ConvertAll(pair => pair.Second.Cell);
        return pairs.Exists(pair => pair.First is Parcel) && cells.Distinct().Count() == cells.Count
            && pairs.TrueForAll(pair => pair.First is LooseBox ? pair.Second.Cell is >= 0 and < GameData.rows * GameData.cols : pair.Second.Cell == CellOf(pair.First));
    }

    internal void LieSo(Lying[] boxes)
    {
        foreach (var (box, lying) in TotalBoxes.Zip(boxes))
        {
            if (lying.Cell == Gone) TakeAway(box);
            else if (box is LooseBox) PutDown(box, lying.Cell);
            (box as Chute)?.GoOn(lying.Left);
        }
        // A second pass, as the cell above a held parcel is settled only after the first.
        foreach (var (box, lying) in TotalBoxes.Zip(boxes))
            if (lying.IsHeld && box is Parcel parcel) (getBox(box.i - 1, box.j) as Magnet)?.Hold(parcel);
        // Set before gravity, which compares it with the count that wins.
        destroyedObjects = TotalBoxes.Count(box => box is Parcel { Active: false });
        ApplyGravity();
    }

    void TakeAway(Box box)
    {
        box.Release();
        removeValuesFromMatrix(box);
        box.Object.Hide();
    }

    void PutDown(Box box, int cell)
    {
        box.Release();
        // Empties the old cell only if this box is still in it, so one put there earlier in the
        // pass stays.
        ChangeObjectPostion(box, cell / GameData.cols, cell % GameData.cols);
        box.Object.WorldAt = box.Centre;
    }
}
