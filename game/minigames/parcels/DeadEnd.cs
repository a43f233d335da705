namespace Zeza_Common.VoviDidud;

/// <summary>Tells when a parcel can't come to its like any more, whatever is moved. What it isn't sure of, it doesn't tell.</summary>
static class DeadEnd
{
    public static bool IsReached(Manager board)
    {
        var boxes = board.TotalBoxes.FindAll(box => box.Active);
        if (boxes.Exists(box => box is Jack or Magnet)) return false; // They open walls, and lift.

        var parcels = boxes.OfType<Parcel>().ToList();
        var reaches = parcels.ConvertAll(parcel => ReachOf(parcel, board));
        bool MayMeet(int one, int other) => one != other && parcels[one].code == parcels[other].code
            && reaches[one].Any(cell => reaches[other].Contains(cell) || SidesOf(cell).Any(reaches[other].Contains));
        return Enumerable.Range(0, parcels.Count).Any(one =>
            !reaches[one].Any(cell => SidesOf(cell).Any(side => board.getBox(side.Row, side.Col) is TubeMouth or Chute))
            && !Enumerable.Range(0, parcels.Count).Any(other => MayMeet(one, other)));
    }

    // As if all other boxes gave way, or carried it, as it needs.
    static HashSet<(int Row, int Col)> ReachOf(Parcel parcel, Manager board)
    {
        var reach = new HashSet<(int Row, int Col)>();
        void Go(int row, int col)
        {
            if (!GameData.Holds(row, col) || board.getBox(row, col) is not (null or LooseBox or Cardboard) || !reach.Add((row, col))) return;
            Go(row + 1, col);
            Go(row, col - 1);
            Go(row, col + 1);
        }
        if (parcel.canClick) Go(parcel.i, parcel.j);
        else reach.Add((parcel.i, parcel.j));
        return reach;
    }

    static IEnumerable<(int Row, int Col)> SidesOf((int Row, int Col) cell) =>
        Manager.Neighbours.Select(side => (cell.Row + side.Down, cell.Col + side.Right));
}
