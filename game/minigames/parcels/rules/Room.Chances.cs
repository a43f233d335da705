namespace Zeza_Common.VoviDidud.Rules;

using static Codes; // In here, its names win over those of the boxes.

// All that could still happen if lanterns were blind, and cardboard and magnets waited for as long as the player likes.
// So nobody is quick enough for a way that isn't among it.
public sealed partial class Room
{
    public int Parcels => cells.Count(code => IsParcel(code));

    public IEnumerable<Room> Chances() => Swipes().Concat(Devices()).Where(after => after.Drop());

    IEnumerable<Room> Swipes()
    {
        for (int cell = 0; cell < Size; cell++)
        {
            if (!IsLoose(cells[cell]) || At(cell, 1, 0) == Flypaper) continue;
            foreach (char way in "LRD")
                if (Swiped(new BoxSwipe(cell / Width, cell % Width, way)) is { } after) yield return after;
        }
    }

    IEnumerable<Room> Devices()
    {
        for (int cell = Width; cell < Size; cell++)
            if (cells[cell] == Cardboard && IsLoose(cells[cell - Width])) yield return With(after => after.cells[cell] = Empty);
        foreach (int magnet in magnets)
            if (IsOn(magnet) && !held.Contains(magnet + Width) && ParcelSeen(magnet, 1, 0) is { } parcel) yield return With(after => after.Lift(parcel, magnet));
        foreach (int cell in held)
            if (!IsOn(cell - Width)) yield return With(after => after.held.Remove(cell));
    }

    Room With(Action<Room> change)
    {
        var after = new Room(this);
        change(after);
        return after;
    }

    /// <returns>Whether the try isn't lost by it.</returns>
    bool Drop()
    {
        do
            while (Fall()) { }
        while (Match());
        wet.Clear();
        return !Lost;
    }
}
